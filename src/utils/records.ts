/**
 * Finds the entry of a table for a value from outside, such as a link or a response. `table[word]` would also find
 * inherited members like "valueOf".
 */
export const lookUp = <T>(table: Partial<Record<string, T>>, word?: string | null): T | undefined =>
  Object.hasOwn(table, word ?? '') ? table[word ?? ''] : undefined;

/** Returns a record with exactly these keys. Missing ones get the fallback. */
export const pick = <K extends string, T extends object, F>(
  keys: readonly K[],
  record: T,
  fallback: F,
): Record<K, T[keyof T] | F> =>
  Object.fromEntries(
    keys.map((key) => [key, key in record ? record[key as unknown as keyof T] : fallback]),
  ) as Record<K, T[keyof T] | F>;

/** Keeps the first record with each id. Pages of a list can overlap when records were added in between. */
export function filterDuplicates<T extends { _id: string } | { id: string }>(list: readonly T[]): T[] {
  const ids = new Set<string>();
  return list.filter((record) => {
    const id = '_id' in record ? record._id : record.id;
    return !ids.has(id) && ids.add(id);
  });
}

function clean<T>(value: T, keepsField: (field: unknown) => boolean): T {
  if (Array.isArray(value))
    return value.filter((item) => item !== null).map((item) => clean(item, keepsField)) as T;
  if (typeof value !== 'object' || !value) return value;
  const fields = Object.entries(value).filter(([, item]) => keepsField(item));
  return Object.fromEntries(fields.map(([name, item]) => [name, clean(item, keepsField)])) as T;
}

/** Removes all nulls from a JSON value. The backend sends null for missing values, where our types have `undefined`. */
export const withoutNulls = <T>(value: T): T => clean(value, (field) => field !== null);

/** Only removes nulls from lists, for records in which a null field has a meaning. */
export const withoutGaps = <T>(value: T): T => clean(value, () => true);

/** The backend sends some flags as text. */
export const isTrue = (flag: unknown): boolean => flag === true || flag === 'true';

/** The values of an enum that also maps numbers to names. */
export const enumToNumberArray = (table: Record<string, string | number>): (string | number)[] =>
  Object.keys(table)
    .filter((name) => Number.isNaN(Number(name)))
    .map((name) => table[name]!);

export const randomNum = (max = 100): number => Math.floor(Math.random() * max);

export const randomNumInRange = (a: number, b: number): number => a + Math.random() * (b - a);

export const sleep = (ms: number): Promise<void> => new Promise((resolve) => setTimeout(resolve, ms));
