export const capitalizeFirstLetter = <T extends string | null | undefined>(text: T): T | string =>
  text ? text.charAt(0).toUpperCase() + text.slice(1) : text;

/** "FOOD AND DRINK" becomes "Food And Drink". */
export const convertToNormalCase = (text?: string | null): string =>
  (text ?? '').toLowerCase().replace(/(?<!\S)\S/g, (letter) => letter.toUpperCase());

/** "creditScore" becomes "Credit Score". */
export const formatCamelCaseToTitleText = (text: string): string =>
  (capitalizeFirstLetter(text.replace(/[A-Z]/g, ' $&')) as string).trim();

/** "1 day", "3 days", "-1 point", "2 addresses". */
export const counted = (count: number, noun: string): string =>
  `${count} ${noun}${Math.abs(count) === 1 ? '' : noun.endsWith('s') ? 'es' : 's'}`;

/** "1 day is", "3 days are". */
export const countedSubject = (count: number, noun: string): string =>
  `${counted(count, noun)} ${count === 1 ? 'is' : 'are'}`;

/** For values of the backend without a text of their own: "wire_transfer" becomes "Wire transfer". */
export const readable = (word: string): string => capitalizeFirstLetter(word.replaceAll('_', ' '));

export const getLongTextEllipisize = (text: string, max = 90): string =>
  text.length > max ? `${text.slice(0, max - 3)}...` : text;

export const formatGiftCardName = (name: string): string =>
  `${name
    .replace('USD', '')
    .replace(/gift card/i, '')
    .trim()} Gift Card`;

interface Named {
  firstName?: string | null;
  lastName?: string | null;
}

export function getIntialsLetter({ firstName, lastName }: Named): string {
  const first = (firstName ?? '').trim();
  const last = (lastName ?? '').trim();
  let initials = first.charAt(0) + last.charAt(0);
  for (const name of [first, last]) {
    if (initials.length === 1) initials += name.split(' ')[1]?.charAt(0) ?? '';
  }
  return initials.replace(/\W/g, '');
}
