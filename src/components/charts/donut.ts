export interface DonutSlice {
  label: string;
  value: number;
  color: string;
}

/** Angles are in degrees, clockwise from 3 o'clock. */
export interface Arc extends DonutSlice {
  rotation: number;
  angle: number;
}

/** Slices without a label aren't part of the sum, but still take up space in the ring. */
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

/** An SVG arc that ends where it starts is invisible. */
const FULL_CIRCLE = 359.99;

/** The SVG path of a slice: from the centre to the ring, along it and back. */
export function wedge(centre: number, radius: number, { rotation, angle }: Arc): string {
  const sweep = Math.min(angle, FULL_CIRCLE);
  const from = pointAt(centre, radius, rotation);
  const to = pointAt(centre, radius, rotation + sweep);
  return `M${centre} ${centre}L${from.join(' ')}A${radius} ${radius} 0 ${sweep > 180 ? 1 : 0} 1 ${to.join(' ')}Z`;
}

interface Caption {
  size: number;
  /** Distance from the chart's left edge to the right edge of the screen. */
  room: number;
  /** The space that a caption may need. */
  width?: number;
}

export function captionPosition({ rotation, angle }: Arc, { size, room, width = 220 }: Caption) {
  const [centre, radius] = [size / 2 + 20, size / 2 + 10];
  const [x, y] = pointAt(centre, radius, rotation + angle / 2);
  return { left: Math.min(x - 10, room - width) - 20, top: y - 40 };
}

/** `undefined` in the hole of the ring and outside of it. */
export function sliceAt(arcs: readonly Arc[], size: number, hole: number, [x, y]: readonly [number, number]) {
  const [dx, dy] = [x - size / 2, y - size / 2];
  const distance = Math.hypot(dx, dy);
  if (distance < hole || distance > size / 2) return undefined;
  const degrees = ((Math.atan2(dy, dx) * 180) / Math.PI + 360) % 360;
  return arcs.find(({ rotation, angle }) => degrees >= rotation && degrees < rotation + angle);
}
