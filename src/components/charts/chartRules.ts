import { Months } from '../../constants/calendar';
import type { Color } from '../../constants/tokens';
import { inWholeDollars, numFormatter } from '../../utils/money';

/** Whose figures are drawn; each kind has its own colours, heights and labels. */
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

/** Where nothing rises, the chart keeps no room for it. */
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

/** Nothing stands for the bar's own colour. */
export function barColor(id: ChartId, amount: number, colors: BarColors): Color | undefined {
  if (id === 'incomeLevels') return amount <= colors.averageLimitValue ? RED : GREEN;
  if (id === 'insufficientIncome') return amount <= 0 ? RED : GREEN;
  if (isFeeChart(id)) return amount <= 0 ? GREEN : FEE_RED;
  if (amount !== 0 && id !== 'billVariation') return undefined;
  return colors.isLast ? colors.currentMonthColor : colors.pastMonthColor;
}

/** A month without an amount, or with one below zero, still has a stub to stand on. */
export const barHeight = (id: ChartId, amount: number, scale: number, height: number): number =>
  amount > 0 ? (amount / scale) * height : isFeeChart(id) ? 10 : 2;

export interface Gap {
  /** Of the frame up to the average. */
  height: number;
  filled: number;
}

/** What is missing to the average income, if anything is. */
export function incomeGap(amount: number, average: number, scale: number, height: number): Gap | undefined {
  if (amount >= average) return undefined;
  // The average may lie above every bar; then it is the top of the chart.
  const top = Math.max(scale, average);
  return { height: (average / top) * height, filled: (Math.max(0, amount) / top) * height };
}

export function amountLabel(id: ChartId, amount: number): string {
  if (id === 'growth') return '';
  if (id === 'creditProgress') return String(amount);
  if (amount === 0 && isFeeChart(id)) return '👍';
  return `${amount < 0 ? '-' : ''}$${numFormatter(Math.abs(amount), true)}`;
}

/** "Mar" for "2024-03" and for any other date of that month. Read as text: a time zone could move it to February. */
export function monthLabel(date: string): string {
  const number = /^\d{4}-(\d{2})/.exec(date)?.[1];
  return Months[number ? Number(number) - 1 : new Date(date).getMonth()] ?? '';
}

/** What screen readers say for a month of a chart: the eye finds its figures by place and colour. */
export const spokenMonth = (date: string, ...figures: string[]) =>
  ({ role: 'img', 'aria-label': `${monthLabel(date)}: ${figures.join(', ')}` }) as const;

export const spokenAmount = (id: ChartId, amount: number): string =>
  id === 'creditProgress' ? String(amount) : inWholeDollars(amount);
