import { Image } from 'expo-image';

const DIGITS = '0123456789ABCDEFGHIJKLMNOPQRSTUVWXYZabcdefghijklmnopqrstuvwxyz#$%*+,-.:;=?@[]^_{|}~';

/** Returns the average colour of a picture as "#rrggbb". Characters 3 to 6 of a BlurHash contain it, in base 83. */
export async function pictureColor(address: string): Promise<string> {
  const hash = await Image.generateBlurhashAsync(address, [1, 1]);
  if (!hash) throw new Error('The picture has no colour');
  const value = [...hash.slice(2, 6)].reduce((sum, digit) => sum * 83 + DIGITS.indexOf(digit), 0);
  return `#${value.toString(16).padStart(6, '0')}`;
}
