export interface DonutSlice {
  label: string;
  value: number;
  color: string;
}

/** Angles are degrees, clockwise from 3 o'clock. */
export interface Arc extends DonutSlice {
  rotation: number;
  angle: number;
}

/** Slices without a label don't count, but take their room. */
export const sumOf = (slices: readonly DonutSlice[]): number =>
  slices.reduce((sum, { label, value }) => (label ? sum + value : sum), 0);

export function arcsOf(slices: readonly DonutSlice[]): Arc[] {
  const sum = sumOf(slices);
  let rotation = 0;
  return slices.map((slice) => {
    const arc = { ...slice, rotation, angle: sum ? (slice.value / sum) * 360 : 0 };
    rotation += arc.angle;
    return arc;
  });
}

const pointAt = (centre: number, radius: number, degrees: number) => {
  const radians = (degrees * Math.PI) / 180;
  return [centre + radius * Math.cos(radians), centre + radius * Math.sin(radians)] as const;
};

/** An arc that ends where it began is none. */
const FULL = 359.99;

/** From the centre out, along the ring and back. */
export function wedge(centre: number, radius: number, { rotation, angle }: Arc): string {
  const sweep = Math.min(angle, FULL);
  const from = pointAt(centre, radius, rotation);
  const to = pointAt(centre, radius, rotation + sweep);
  return `M${centre} ${centre}L${from.join(' ')}A${radius} ${radius} 0 ${sweep > 180 ? 1 : 0} 1 ${to.join(' ')}Z`;
}

interface Caption {
  size: number;
  /** From the chart's left edge to the end of the screen. */
  room: number;
  /** How much of it a caption may need. */
  width?: number;
}

export function captionPlace({ rotation, angle }: Arc, { size, room, width = 220 }: Caption) {
  const [centre, radius] = [size / 2 + 20, size / 2 + 10];
  const [x, y] = pointAt(centre, radius, rotation + angle / 2);
  return { left: Math.min(x - 10, room - width) - 20, top: y - 40 };
}

/** The slice under a point of the chart's square; none in its middle and beside it. */
export function sliceAt(arcs: readonly Arc[], size: number, hole: number, [x, y]: readonly [number, number]) {
  const [dx, dy] = [x - size / 2, y - size / 2];
  const distance = Math.hypot(dx, dy);
  if (distance < hole || distance > size / 2) return undefined;
  const degrees = ((Math.atan2(dy, dx) * 180) / Math.PI + 360) % 360;
  return arcs.find(({ rotation, angle }) => degrees >= rotation && degrees < rotation + angle);
}
