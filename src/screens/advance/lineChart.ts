export interface ChangePoint {
  /** "YYYY-MM" */
  monthYear: string;
  /** In dollars. */
  amount: number;
  /** In percent, compared with the previous month. */
  perChange?: number;
}

interface Size {
  width: number;
  height: number;
  indent: number;
}

export interface TurningPoint {
  x: number;
  y: number;
  perChange: number;
  monthYear: string;
  variation: { from?: number; to?: number };
  /** True if the point is lower than both neighbours, false if it is higher. */
  isLower: boolean;
}

/** Space above and below the line for the percentages. */
const MARGIN = 20;

const changeOf = ({ perChange }: ChangePoint) => perChange ?? 0;
export const isLarge = (change: number, allowed: number): boolean => Math.abs(change) > allowed;

function positionsOf(data: readonly ChangePoint[], { width, height, indent }: Size) {
  const changes = data.map(changeOf);
  const max = Math.max(...changes);
  const span = max - Math.min(...changes);
  return changes.map((change, index) => ({
    // A single month is centred.
    x: indent + (data.length > 1 ? index / (data.length - 1) : 0.5) * (width - 2 * indent),
    y: MARGIN + (span ? (max - change) / span : 0) * (height - 2 * MARGIN),
  }));
}

function turningPointsOf(
  data: readonly ChangePoint[],
  positions: { x: number; y: number }[],
): TurningPoint[] {
  return positions.flatMap(({ x, y }, index) => {
    const [before, after] = [positions[index - 1]?.y, positions[index + 1]?.y];
    if (before === undefined || after === undefined) return [];
    if (!(y > before && y > after) && !(y < before && y < after)) return [];
    const point = data[index]!;
    const variation = { from: data[index - 1]?.amount, to: point.amount };
    return [{ x, y, perChange: changeOf(point), monthYear: point.monthYear, variation, isLower: y > before }];
  });
}

/** The points of the line, its segments, and its highs and lows (`turns`). */
export function lineOf(data: readonly ChangePoint[], allowed: number, size: Size) {
  const positions = positionsOf(data, size);
  const large = data.map((point) => isLarge(changeOf(point), allowed));
  return {
    positions,
    segments: positions.slice(0, -1).map((from, index) => ({
      from,
      to: positions[index + 1]!,
      // The change of the last month doesn't count.
      isLarge: large[index]! || (index + 1 < data.length - 1 && large[index + 1]!),
    })),
    turns: turningPointsOf(data, positions),
  };
}
