/** Side of the scratch card, in points. */
export const CARD = 200;
const CELL = 10;
const ACROSS = CARD / CELL;

export interface Spot {
  x: number;
  y: number;
}

/** The distance of a spot from the line between two others. */
function distance({ x, y }: Spot, from: Spot, to: Spot): number {
  const [dx, dy] = [to.x - from.x, to.y - from.y];
  const along = ((x - from.x) * dx + (y - from.y) * dy) / (dx * dx + dy * dy || 1);
  const nearest = Math.min(1, Math.max(0, along));
  return Math.hypot(x - from.x - nearest * dx, y - from.y - nearest * dy);
}

/** Adds the cells under the brush to `scratched`. Returns how much of the card is scratched off, in percent. */
export function scratchOff(scratched: Set<number>, from: Spot, to: Spot, brushWidth: number): number {
  for (let cell = 0; cell < ACROSS * ACROSS; cell += 1) {
    const middle = { x: ((cell % ACROSS) + 0.5) * CELL, y: (Math.floor(cell / ACROSS) + 0.5) * CELL };
    if (distance(middle, from, to) <= brushWidth / 2) scratched.add(cell);
  }
  return (scratched.size / ACROSS ** 2) * 100;
}
