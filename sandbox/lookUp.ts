/** The entry of a table for a word that a caller sent. A plain `table[word]` also finds methods such as "valueOf". */
export const lookUp = <T>(table: Record<string, T>, word?: string | null): T | undefined =>
  Object.hasOwn(table, word ?? '') ? table[word ?? ''] : undefined;
