import Fuse from 'fuse.js';

/**
 * Creates a fuzzy search over the given keys, with the closest match first. `threshold` is between 0 and 1: a lower one
 * finds fewer records, but is faster for lists that are searched often.
 */
export function createSearch<T>(
  list: readonly T[],
  keys: readonly string[],
  threshold = 0.6,
): (text: string) => T[] {
  const index = new Fuse(list, { keys: [...keys], includeScore: true, threshold });
  return (text) => index.search(text).map(({ item }) => item);
}

/** Compares two texts in the same way. */
export const matches = (text: string, value: string, threshold: number): boolean =>
  Fuse.match(text, value, { threshold }).isMatch;

/** For lists that are searched only once. */
export const getSearchResult = <T>(
  list: readonly T[] | null | undefined,
  text: string,
  keys: readonly (keyof T & string)[],
): T[] => createSearch(list ?? [], keys)(text);
