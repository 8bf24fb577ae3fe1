/** As many characters as the app's field takes. */
const LONGEST = 25;

export const isTag = (text: string): boolean =>
  /^\w+$/.test(text) && text.length >= 3 && text.length <= LONGEST;

/** Tags made of a user's name. A long name is cut, so that each of them can be taken. */
export function tagsFor(name: string, number: string): string[] {
  const plain = name.toLowerCase().replace(/[^a-z0-9]/g, '');
  const numbered = `${plain.slice(0, LONGEST - number.length)}${number}`;
  return [plain, numbered, `the_${plain}`].map((tag) => tag.slice(0, LONGEST)).filter(isTag);
}
