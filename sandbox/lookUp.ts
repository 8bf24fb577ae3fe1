/** Finds an entry by a key from a request. A plain `table[key]` would also find inherited methods such as "valueOf". */
export const lookUp = <T>(table: Record<string, T>, key?: string | null): T | undefined =>
  Object.hasOwn(table, key ?? '') ? table[key ?? ''] : undefined;
