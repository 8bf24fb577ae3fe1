/** An empty cell of a grid: it only fills the last row. */
export interface Filler {
  id: string;
  _id: string;
  isFiller: true;
}

const filler = (id: string): Filler => ({ id, _id: id, isFiller: true });
const fillers = [filler('PADDING-1'), filler('PADDING-2')];

/** The same list, filled up so that it ends with a full row of three. */
export const minimumThree = <T>(list: readonly T[]): (T | Filler)[] => [
  ...list,
  ...fillers.slice(0, (3 - (list.length % 3)) % 3),
];

export const isFiller = (item: object): item is Filler => 'isFiller' in item;

/** The rows of a grid with three columns. */
export const rowsOf = <T>(list: readonly T[]): (T | Filler)[][] => {
  const cells = minimumThree(list);
  return Array.from({ length: cells.length / 3 }, (_, row) => cells.slice(row * 3, row * 3 + 3));
};
