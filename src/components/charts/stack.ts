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

/** The series in the bar of a month, from top to bottom. An empty month shows a low bar of the first series. */
export const segmentsOf = (month: MonthValues) =>
  ([3, 2, 1] as const).filter(
    (series) => valuesOf(month)[series - 1]! > 0 || (series === 1 && totalOf(month) === 0),
  );

/** Each upper segment overlaps the one below it, so it is higher by this percentage. */
const OVERLAP = 8;

/** Height of a segment, in percent of the chart's height. */
export function segmentPercent(month: MonthValues, series: 1 | 2 | 3, maximum: number): number {
  if (totalOf(month) === 0) return 6.7;
  const value = valuesOf(month)[series - 1]!;
  return (value / maximum) * 100 + (series === 1 ? 0 : OVERLAP);
}
