import { logo } from './logos';
import { toPng } from './png';

const drawn = new Map<string, Promise<string>>();

const draw = (name: string) =>
  toPng(
    `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 96 96" width="96" height="96">${logo(name)}</svg>`,
  );

/** A logo as a PNG in base64. Bank records contain their logo as data, not as an address. */
export function logoPng(name: string): Promise<string> {
  const known = drawn.get(name) ?? draw(name);
  drawn.set(name, known);
  return known;
}
