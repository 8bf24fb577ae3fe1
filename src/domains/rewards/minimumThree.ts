/** An empty cell that fills the last row of a grid. */
export interface Filler {
  id: string;
  _id: string;
  isFiller: true;
}

const filler = (id: string): Filler => ({ id, _id: id, isFiller: true });
const fillers = [filler('PADDING-1'), filler('PADDING-2')];

/** Adds fillers, so that the last row of three is full. */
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
