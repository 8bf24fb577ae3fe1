/** The needle's angle in degrees for each ten points of the score, before the score itself is added. */
const bases = [75, 85, 95, 110, 115, 130, 150, 165, 175, 190];

export const needleAngle = (score: number): number =>
  bases[Math.min(9, Math.max(0, Math.floor(score / 10)))]! + Math.round(score);

export const arcColor = (score: number) => (score > 50 ? '#37B164' : score >= 30 ? '#FFFF00' : '#FF0000');
