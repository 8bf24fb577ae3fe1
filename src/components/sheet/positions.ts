import { screenHeight } from '../../platform/screen';

/** A share of the screen's height ("60%"), or points. */
export type SnapPoint = `${number}%` | number;

export const CLOSED = -1;

/** Maximum share of the screen's height. The rest of the screen stays visible, to show that this is a sheet. */
const MAX_SHARE = 0.94;

/** `navigationBar` is the height of Android's navigation bar, which comes on top of the sheet's own height. */
export function heightOf(point: SnapPoint, screen: number, navigationBar = 0): number {
  const height = typeof point === 'number' ? point : (Number.parseFloat(point) / 100) * screen;
  return Math.min(height + navigationBar, screen * MAX_SHARE);
}

/** A share of the screen's height, but at least the points that the content needs. */
export const atLeast = (points: number, share: `${number}%`): number =>
  Math.max(points, heightOf(share, screenHeight));

interface Release {
  /** Heights of the snap points, in the caller's order. */
  heights: readonly number[];
  /** The visible height when the finger is lifted. */
  visible: number;
  /** Downwards, in points per millisecond. */
  speed: number;
  canClose: boolean;
}

/** The snap point nearest to the released position. The finger's speed moves that position a little further. */
export function restingPosition({ heights, visible, speed, canClose }: Release): number {
  const target = visible - speed * 150;
  const options = heights.map((height, index) => ({ index, height }));
  if (canClose) options.push({ index: CLOSED, height: 0 });
  const distance = ({ height }: { height: number }) => Math.abs(height - target);
  return options.reduce((best, option) => (distance(option) < distance(best) ? option : best)).index;
}
