/** How far the needle of each ten points is turned before the points themselves are added. */
const bases = [75, 85, 95, 110, 115, 130, 150, 165, 175, 190];

export const needleAngle = (score: number): number =>
  bases[Math.min(9, Math.max(0, Math.floor(score / 10)))]! + Math.round(score);

export const arcColor = (score: number) => (score > 50 ? '#37B164' : score >= 30 ? '#FFFF00' : '#FF0000');
