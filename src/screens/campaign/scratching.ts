/** Side of the scratch card, in points. */
export const CARD = 200;
const CELL = 10;
const ACROSS = CARD / CELL;

export interface Spot {
  x: number;
  y: number;
}

/** How near a spot is to the way from one point to another. */
function distance({ x, y }: Spot, from: Spot, to: Spot): number {
  const [dx, dy] = [to.x - from.x, to.y - from.y];
  const along = ((x - from.x) * dx + (y - from.y) * dy) / (dx * dx + dy * dy || 1);
  const at = Math.min(1, Math.max(0, along));
  return Math.hypot(x - from.x - at * dx, y - from.y - at * dy);
}

/** Takes off the card what a brush of this width passes over, and tells how much is gone now, in percent. */
export function scratchOff(gone: Set<number>, from: Spot, to: Spot, brushWidth: number): number {
  for (let cell = 0; cell < ACROSS * ACROSS; cell += 1) {
    const middle = { x: ((cell % ACROSS) + 0.5) * CELL, y: (Math.floor(cell / ACROSS) + 0.5) * CELL };
    if (distance(middle, from, to) <= brushWidth / 2) gone.add(cell);
  }
  return (gone.size / ACROSS ** 2) * 100;
}
