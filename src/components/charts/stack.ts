export interface MonthValues {
  /** Any date of the month. */
  date: string;
  value1?: number | null;
  value2?: number | null;
  value3?: number | null;
}

export const valuesOf = ({ value1, value2, value3 }: MonthValues) =>
  [value1 ?? 0, value2 ?? 0, value3 ?? 0] as const;

export const totalOf = (month: MonthValues): number => valuesOf(month).reduce((sum, value) => sum + value, 0);

/** What a month's stack is made of, from top to bottom. An empty month stands on a stub of the first series. */
export const partsOf = (month: MonthValues) =>
  ([3, 2, 1] as const).filter(
    (series) => valuesOf(month)[series - 1]! > 0 || (series === 1 && totalOf(month) === 0),
  );

/** The upper parts are pulled over the ones beneath them and need as much more. */
const OVERLAP = 8;

/** Height of one part of a month's stack, in percent of the chart's. */
export function segmentPercent(month: MonthValues, series: 1 | 2 | 3, maximum: number): number {
  if (totalOf(month) === 0) return 6.7;
  const value = valuesOf(month)[series - 1]!;
  return (value / maximum) * 100 + (series === 1 ? 0 : OVERLAP);
}
