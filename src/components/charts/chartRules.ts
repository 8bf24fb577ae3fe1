import { Months } from '../../constants/calendar';
import type { Color } from '../../constants/tokens';
import { inWholeDollars, numFormatter } from '../../utils/money';

/** Each kind of chart has its own colours, heights and labels. */
export type ChartId =
  | 'incomeLevels'
  | 'incomeGaps'
  | 'insufficientIncome'
  | 'fluctuatingIncome'
  | 'monthlyOverdraftFees'
  | 'monthlyInsufficientFundsFees'
  | 'billVariation'
  | 'growth'
  | 'creditProgress';

export interface MonthAmount {
  /** "YYYY-MM" */
  date: string;
  amount: number;
}

export const GREEN = '#68E2A8';
const RED = '#F87171';
const FEE_RED = '#EC667D';

export const isFeeChart = (id: ChartId) =>
  id === 'monthlyOverdraftFees' || id === 'monthlyInsufficientFundsFees';

/** The value that fills the chart's height. */
export const scaleOf = (values: number[]): number => Math.max(0, ...values) || 0.001;

/** Charts without any amounts are lower, because their bars are flat. */
export function chartHeight(id: ChartId, scale: number, height: number): number {
  if (id === 'monthlyOverdraftFees') return 50;
  const mayBeFlat = ['monthlyInsufficientFundsFees', 'insufficientIncome', 'incomeLevels'].includes(id);
  return mayBeFlat && scale < 1 ? 50 : height;
}

interface BarColors {
  averageLimitValue: number;
  isLast: boolean;
  pastMonthColor?: Color;
  currentMonthColor?: Color;
}

/** `undefined` keeps the bar's default colour. */
export function barColor(id: ChartId, amount: number, colors: BarColors): Color | undefined {
  if (id === 'incomeLevels') return amount <= colors.averageLimitValue ? RED : GREEN;
  if (id === 'insufficientIncome') return amount <= 0 ? RED : GREEN;
  if (isFeeChart(id)) return amount <= 0 ? GREEN : FEE_RED;
  if (amount !== 0 && id !== 'billVariation') return undefined;
  return colors.isLast ? colors.currentMonthColor : colors.pastMonthColor;
}

/** Months without a positive amount get a low bar, so that they stay visible. */
export const barHeight = (id: ChartId, amount: number, scale: number, height: number): number =>
  amount > 0 ? (amount / scale) * height : isFeeChart(id) ? 10 : 2;

export interface Gap {
  /** Height of the frame, up to the average. */
  height: number;
  filled: number;
}

/** How much of the average income a month has reached, or `undefined` if it has reached all of it. */
export function incomeGap(amount: number, average: number, scale: number, height: number): Gap | undefined {
  if (amount >= average) return undefined;
  // The average can be higher than all bars. It is then the top of the chart.
  const top = Math.max(scale, average);
  return { height: (average / top) * height, filled: (Math.max(0, amount) / top) * height };
}

export function amountLabel(id: ChartId, amount: number): string {
  if (id === 'growth') return '';
  if (id === 'creditProgress') return String(amount);
  if (amount === 0 && isFeeChart(id)) return '👍';
  return `${amount < 0 ? '-' : ''}$${numFormatter(Math.abs(amount), true)}`;
}

/**
 * "Mar" for "2024-03" and for any other date in that month. A date object could move it to February, depending on the
 * time zone.
 */
export function monthLabel(date: string): string {
  const number = /^\d{4}-(\d{2})/.exec(date)?.[1];
  return Months[number ? Number(number) - 1 : new Date(date).getMonth()] ?? '';
}

/** For screen readers, since the figures of a chart are only clear from their position and colour. */
export const spokenMonth = (date: string, ...figures: string[]) =>
  ({ role: 'img', 'aria-label': `${monthLabel(date)}: ${figures.join(', ')}` }) as const;

export const spokenAmount = (id: ChartId, amount: number): string =>
  id === 'creditProgress' ? String(amount) : inWholeDollars(amount);
