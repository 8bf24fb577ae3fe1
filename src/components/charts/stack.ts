import type { DimensionValue } from 'react-native';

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

/** The upper parts are pulled over the ones beneath them and need as much more. */
const OVERLAP = 8;

/** Height of one part of a month's stack, as a share of the chart. */
export function segmentHeight(month: MonthValues, series: 1 | 2 | 3, maximum: number): DimensionValue {
  if (totalOf(month) === 0) return '6.7%';
  const value = valuesOf(month)[series - 1]!;
  if (value === 0) return '0%';
  return `${(value / maximum) * 100 + (series === 1 ? 0 : OVERLAP) || 1}%`;
}
