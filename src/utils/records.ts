/**
 * The entry of a table for a word from outside, such as a link or a response. A plain `table[word]` would also find
 * inherited methods: "valueOf" is one.
 */
export const lookUp = <T>(table: Partial<Record<string, T>>, word?: string | null): T | undefined =>
  Object.hasOwn(table, word ?? '') ? table[word ?? ''] : undefined;

/** A record with exactly these keys; what the given one lacks takes the fallback. */
export const pick = <K extends string, T extends object, F>(
  keys: readonly K[],
  record: T,
  fallback: F,
): Record<K, T[keyof T] | F> =>
  Object.fromEntries(
    keys.map((key) => [key, key in record ? record[key as unknown as keyof T] : fallback]),
  ) as Record<K, T[keyof T] | F>;

/** Each record once, where it came first: pages of a list can overlap. */
export function filterDuplicates<T extends { _id: string } | { id: string }>(list: readonly T[]): T[] {
  const ids = new Set<string>();
  return list.filter((record) => {
    const id = '_id' in record ? record._id : record.id;
    return !ids.has(id) && ids.add(id);
  });
}

function clean<T>(value: T, isKept: (field: unknown) => boolean): T {
  if (Array.isArray(value)) return value.filter((one) => one !== null).map((one) => clean(one, isKept)) as T;
  if (typeof value !== 'object' || !value) return value;
  const kept = Object.entries(value).filter(([, one]) => isKept(one));
  return Object.fromEntries(kept.map(([name, one]) => [name, clean(one, isKept)])) as T;
}

/** A JSON value as our types tell it: what it lacks isn't there. Backends send null for some of that. */
export const withoutNulls = <T>(value: T): T => clean(value, (field) => field !== null);

/** The same for a record whose nulls say something. In a list they never do. */
export const withoutGaps = <T>(value: T): T => clean(value, () => true);

/** Whether a flag is set. The backend gives some as text. */
export const isTrue = (flag: unknown): boolean => flag === true || flag === 'true';

/** The numbers of a table that leads from names to numbers and back. */
export const enumToNumberArray = (table: Record<string, string | number>): (string | number)[] =>
  Object.keys(table)
    .filter((name) => Number.isNaN(Number(name)))
    .map((name) => table[name]!);

export const randomNum = (max = 100): number => Math.floor(Math.random() * max);

export const randomNumInRange = (a: number, b: number): number => a + Math.random() * (b - a);

export const sleep = (ms: number): Promise<void> => new Promise((resolve) => setTimeout(resolve, ms));
