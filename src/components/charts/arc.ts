/** The SVG path of an arc. Angles are in degrees, clockwise from the top. */
export function arcPath(centre: number, radius: number, from: number, to: number): string {
  const point = (degrees: number) => {
    const angle = (degrees * Math.PI) / 180;
    return `${centre + radius * Math.sin(angle)} ${centre - radius * Math.cos(angle)}`;
  };
  return `M ${point(from)} A ${radius} ${radius} 0 ${to - from > 180 ? 1 : 0} 1 ${point(to)}`;
}
