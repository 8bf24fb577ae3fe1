/** The dial's arc begins and ends at the same height; these are degrees from the top, clockwise. */
const START = 240;
const SWEEP = 240;

/** How far the needle of each ten points is turned before the points themselves are added. */
const bases = [75, 85, 95, 110, 115, 130, 150, 165, 175, 190];

export const needleAngle = (score: number): number =>
  bases[Math.min(9, Math.max(0, Math.floor(score / 10)))]! + Math.round(score);

export const arcColor = (score: number) => (score > 50 ? '#37B164' : score >= 30 ? '#FFFF00' : '#FF0000');

/** The part of the arc that so many percent take, on a circle around the middle of a square. */
export function arcPath(percent: number, size: number, radius: number): string {
  const pointAt = (degrees: number) => {
    const angle = ((degrees - 90) * Math.PI) / 180;
    return `${size / 2 + radius * Math.cos(angle)} ${size / 2 + radius * Math.sin(angle)}`;
  };
  const sweep = (SWEEP * Math.min(100, Math.max(0, percent))) / 100;
  return `M ${pointAt(START)} A ${radius} ${radius} 0 ${sweep > 180 ? 1 : 0} 1 ${pointAt(START + sweep)}`;
}
