import type { Behaviour, Drive } from '../../people/drives';

/** Points for a drive, up to 100. */
export const scores: Record<Behaviour, number> = { EXCELLENT: 94, GOOD: 74, AVERAGE: 55, POOR: 28 };

export const bandOf = (score: number): Behaviour =>
  score >= 85 ? 'EXCELLENT' : score >= 65 ? 'GOOD' : score >= 45 ? 'AVERAGE' : 'POOR';

/** The parts of a score, and how many points each one differs from it. */
const factors = { rapidAcceleration: 0, overSpeeding: -12, phoneUse: 20, hardBrake: -6, hardTurn: 10 };

export const ratingsFor = (score: number) =>
  Object.fromEntries(Object.entries(factors).map(([name, difference]) => [name, bandOf(score + difference)]));

export const twoPlaces = (number: number) => Math.round(number * 100) / 100;

const HOME = { latitude: 30.2672, longitude: -97.7431 };
const MILES_PER_DEGREE = 69;

const places = [
  'Barton Springs Rd, Austin, TX 78704',
  'E 6th St, Austin, TX 78702',
  'Burnet Rd, Austin, TX 78757',
  'S Congress Ave, Austin, TX 78704',
  'Airport Blvd, Austin, TX 78751',
];

/**
 * A number below 100 from the end of the drive's id. Its direction and address depend on it, so a drive always looks the
 * same.
 */
const numberOf = ({ id }: Drive) => Number(/\d{1,2}$/.exec(id)?.[0] ?? 0);

function endOf(drive: Drive) {
  const angle = numberOf(drive) * 1.9;
  // The straight line between two points is shorter than the road.
  const degrees = (drive.miles * 0.7) / MILES_PER_DEGREE;
  return {
    latitude: HOME.latitude + degrees * Math.cos(angle),
    longitude: HOME.longitude + degrees * Math.sin(angle),
  };
}

export function tripOf(drive: Drive, picture: string) {
  const { id, startedAt, minutes, miles, behaviour, isUnplaced } = drive;
  const number = numberOf(drive);
  return {
    tripId: id,
    startTime: new Date(startedAt).toISOString(),
    endTime: new Date(startedAt + minutes * 60_000).toISOString(),
    distance: twoPlaces(miles),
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
