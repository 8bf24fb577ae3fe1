/** How far a gauge reaches from end to end, in degrees. */
export const SWEEP = 252;

/** Part of the gauge's arc, in degrees from its left end. */
export function arcPath(centre: number, radius: number, from: number, to: number): string {
  const point = (degrees: number) => {
    const angle = ((degrees - SWEEP / 2) * Math.PI) / 180;
    return `${centre + radius * Math.sin(angle)} ${centre - radius * Math.cos(angle)}`;
  };
  return `M ${point(from)} A ${radius} ${radius} 0 ${to - from > 180 ? 1 : 0} 1 ${point(to)}`;
}
