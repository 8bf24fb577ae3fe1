/** Backgrounds for items without a colour of their own. */
export const ColorList = [
  '#def3f5',
  '#e0e4f7',
  '#d7e8e9',
  '#fad7cb',
  '#e9cbe3',
  '#ebe6e9',
  '#f9e2ee',
  '#dde8e8',
  '#d1c0f3',
  '#f1e8a0',
  '#d8d2fb',
  '#d8d2fb',
  '#d8d2fb',
  '#d5e3e3',
  '#e7e7e7',
  '#dddff5',
  '#f0e8e3',
  '#f0e8e3',
] as const;

/** @public Returns a random colour if there is no `index`. */
export const getRandomColor = (index?: number): string | undefined =>
  ColorList[index || Math.ceil(Math.random() * 17)];

const byCharacters = {
  '#FBCAED': 'AFPUZ5',
  '#F2EFA7': 'BGLQ16',
  '#AFCBFF': 'CMRW2',
  '#F3C3AE': 'DISX38',
  '#B6F2A7': 'EJOTY49',
  '#E2BCF9': 'HKNV07',
};

/** The background of a user's initials, by their first character. */
export const avatarColorMapping: Readonly<Record<string, string>> = Object.fromEntries(
  Object.entries(byCharacters).flatMap(([color, characters]) =>
    [...characters].map((character) => [character, color]),
  ),
);

export const avatarColorOf = (initials: string): string =>
  avatarColorMapping[initials.charAt(0).toUpperCase()] ?? avatarColorMapping.A!;
