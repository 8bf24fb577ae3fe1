import { inDollars } from '../../utils/money';
/** Smaller changes between two months get no line. */
export const DEVIATION_DISPLAY_MIN_PERCENT = 20;

/** If the tops of two bars are closer than this, a label between them would cover the bars. */
const MIN_LABEL_GAP = 40;

/** Direction from the first point to the second, in degrees from 0 to below 360. */
export function lineAngle(x1: number, y1: number, x2: number, y2: number): number {
  const degrees = (Math.atan2(y2 - y1, x2 - x1) * 180) / Math.PI;
  return degrees < 0 ? degrees + 360 : degrees;
}

export function changePercent(from: number | undefined, to: number | undefined): number | undefined {
  if (from === undefined || to === undefined || from === to) return undefined;
  const percent = Math.round(((to - from) / from) * 100);
  return Math.abs(percent) < DEVIATION_DISPLAY_MIN_PERCENT ? undefined : percent;
}

interface Change {
  value: number;
  lastValue?: number;
  maxValue: number;
  height: number;
}

/** The label on the line from the previous month. `undefined` if there is no line, or no room for a label. */
export function deviationLabel({ value, lastValue, maxValue, height }: Change): string | undefined {
  const percent = changePercent(lastValue, value);
  if (percent === undefined || lastValue === undefined) return undefined;
  if ((Math.abs(lastValue - value) / maxValue) * height < MIN_LABEL_GAP) return undefined;
  if (lastValue === 0) return inDollars(value);
  return `${percent >= 0 ? '+' : ''}${percent}%`;
}
