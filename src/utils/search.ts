import Fuse from 'fuse.js';

/** Finds the records in which one of the keys nearly matches a text, the closest first. For a list that is searched often. */
export function createSearch<T>(list: readonly T[], keys: readonly string[]): (text: string) => T[] {
  const index = new Fuse(list, { keys: [...keys], includeScore: true });
  return (text) => index.search(text).map(({ item }) => item);
}

/** The same, once. */
export const getSearchResult = <T>(
  list: readonly T[] | null | undefined,
  text: string,
  keys: readonly (keyof T & string)[],
): T[] => createSearch(list ?? [], keys)(text);
