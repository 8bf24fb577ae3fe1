import type { Behaviour, Drive } from '../../people/drives';

/** What a drive counts, of 100. */
export const scores: Record<Behaviour, number> = { EXCELLENT: 94, GOOD: 74, AVERAGE: 55, POOR: 28 };

/** The band that a score lies in. */
export const bandOf = (score: number): Behaviour =>
  score >= 85 ? 'EXCELLENT' : score >= 65 ? 'GOOD' : score >= 45 ? 'AVERAGE' : 'POOR';

/** What a score is made of, and how much better or worse than the rest each is for everybody here. */
const factors = { rapidAcceleration: 0, overSpeeding: -12, phoneUse: 20, hardBrake: -6, hardTurn: 10 };

export const ratingsFor = (score: number) =>
  Object.fromEntries(Object.entries(factors).map(([name, more]) => [name, bandOf(score + more)]));

const HOME = { latitude: 30.2672, longitude: -97.7431 };
const MILES_PER_DEGREE = 69;

const places = [
  'Barton Springs Rd, Austin, TX 78704',
  'E 6th St, Austin, TX 78702',
  'Burnet Rd, Austin, TX 78757',
  'S Congress Ave, Austin, TX 78704',
  'Airport Blvd, Austin, TX 78751',
];

/** The last number in a drive's id gives its direction, so that it stays where it was. */
const numberOf = ({ id }: Drive) => Number(/\d+$/.exec(id)?.[0] ?? 0);

function endOf(drive: Drive) {
  const angle = numberOf(drive) * 1.9;
  // Roads are longer than the way a bird takes.
  const degrees = (drive.miles * 0.7) / MILES_PER_DEGREE;
  return {
    latitude: HOME.latitude + degrees * Math.cos(angle),
    longitude: HOME.longitude + degrees * Math.sin(angle),
  };
}

/** A drive as its driver sees it. */
export function tripOf(drive: Drive, picture: string) {
  const { id, startedAt, minutes, miles, behaviour, isUnplaced } = drive;
  const number = numberOf(drive);
  return {
    tripId: id,
    startTime: new Date(startedAt).toISOString(),
    endTime: new Date(startedAt + minutes * 60_000).toISOString(),
    distance: miles,
    startAddress: '1 Main St, Austin, TX 78701',
    endAddress: `${100 + number * 17} ${places[number % places.length]}`,
    imageUrl: picture,
    drivingBehavior: {
      score: { kivodriveScoreType: behaviour },
      eventRating: ratingsFor(scores[behaviour]),
    },
    ...(!isUnplaced && { startLocation: HOME, endLocation: endOf(drive) }),
  };
}
