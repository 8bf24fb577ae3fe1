export interface ChangePoint {
  /** "YYYY-MM" */
  monthYear: string;
  /** Dollars. */
  amount: number;
  /** Percent, against the month before. */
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
  /** Below the months beside it. */
  isLower: boolean;
}

/** Room above and below the line, for the percentages. */
const MARGIN = 20;

const changeOf = ({ perChange }: ChangePoint) => perChange ?? 0;
export const isLarge = (change: number, allowed: number): boolean => Math.abs(change) > allowed;

function positionsOf(data: readonly ChangePoint[], { width, height, indent }: Size) {
  const changes = data.map(changeOf);
  const max = Math.max(...changes);
  const span = max - Math.min(...changes);
  return changes.map((change, place) => ({
    // A single month stands in the middle.
    x: indent + (data.length > 1 ? place / (data.length - 1) : 0.5) * (width - 2 * indent),
    y: MARGIN + (span ? (max - change) / span : 0) * (height - 2 * MARGIN),
  }));
}

function turningPointsOf(
  data: readonly ChangePoint[],
  positions: { x: number; y: number }[],
): TurningPoint[] {
  return positions.flatMap(({ x, y }, place) => {
    const [before, after] = [positions[place - 1]?.y, positions[place + 1]?.y];
    if (before === undefined || after === undefined) return [];
    if (!(y > before && y > after) && !(y < before && y < after)) return [];
    const point = data[place]!;
    const variation = { from: data[place - 1]?.amount, to: point.amount };
    return [{ x, y, perChange: changeOf(point), monthYear: point.monthYear, variation, isLower: y > before }];
  });
}

/** Where the line runs, which of its parts join large changes, and where it turns. */
export function lineOf(data: readonly ChangePoint[], allowed: number, size: Size) {
  const positions = positionsOf(data, size);
  const large = data.map((point) => isLarge(changeOf(point), allowed));
  return {
    positions,
    segments: positions.slice(0, -1).map((from, place) => ({
      from,
      to: positions[place + 1]!,
      // The change of the last month colours nothing.
      isLarge: large[place]! || (place + 1 < data.length - 1 && large[place + 1]!),
    })),
    turns: turningPointsOf(data, positions),
  };
}
