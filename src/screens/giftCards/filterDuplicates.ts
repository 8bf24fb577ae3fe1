/** Each record once, where it came first. */
export function filterDuplicates<T extends { id: string }>(list: readonly T[]): T[] {
  const known = new Set<string>();
  return list.filter(({ id }) => !known.has(id) && known.add(id));
}
