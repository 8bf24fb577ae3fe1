import { screenHeight } from '../../platform/screen';

/** A share of the screen's height ("60%"), or points. */
export type SnapPoint = `${number}%` | number;

export const CLOSED = -1;

/** Of the screen: what stays free above shows that this is a sheet. */
const TALLEST = 0.94;

/** Android's own keys come on top of a sheet's height: `keys` is theirs. */
export function heightOf(point: SnapPoint, screen: number, keys = 0): number {
  const height = typeof point === 'number' ? point : (Number.parseFloat(point) / 100) * screen;
  return Math.min(height + keys, screen * TALLEST);
}

/** A share of the screen, but on a low one as many points as the content needs. */
export const atLeast = (points: number, share: `${number}%`): number =>
  Math.max(points, heightOf(share, screenHeight));

interface Release {
  /** The open heights, in the caller's order. */
  heights: readonly number[];
  /** How much of the sheet shows as the finger leaves it. */
  visible: number;
  /** Downwards, in points per millisecond. */
  speed: number;
  canClose: boolean;
}

/** Where a sheet comes to rest: it follows the finger's speed a little, to the nearest height or shut. */
export function restingPosition({ heights, visible, speed, canClose }: Release): number {
  const aim = visible - speed * 150;
  const places = heights.map((height, index) => ({ index, height }));
  if (canClose) places.push({ index: CLOSED, height: 0 });
  const distance = ({ height }: { height: number }) => Math.abs(height - aim);
  return places.reduce((best, place) => (distance(place) < distance(best) ? place : best)).index;
}
