import Fuse from 'fuse.js';

/**
 * Finds the records in which one of the keys nearly matches a text, the closest first. For a list that is searched
 * often: a lower threshold, from 0 to 1, finds less and takes less time.
 */
export function createSearch<T>(
  list: readonly T[],
  keys: readonly string[],
  threshold = 0.6,
): (text: string) => T[] {
  const index = new Fuse(list, { keys: [...keys], includeScore: true, threshold });
  return (text) => index.search(text).map(({ item }) => item);
}

/** The same, once. */
export const getSearchResult = <T>(
  list: readonly T[] | null | undefined,
  text: string,
  keys: readonly (keyof T & string)[],
): T[] => createSearch(list ?? [], keys)(text);
