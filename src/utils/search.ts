import Fuse from 'fuse.js';

/** The records in which one of the keys nearly matches the text, the closest first. */
export const getSearchResult = <T>(
  list: readonly T[] | null | undefined,
  text: string,
  keys: readonly (keyof T & string)[],
): T[] => new Fuse(list ?? [], { keys: [...keys], includeScore: true }).search(text).map(({ item }) => item);
