import { MINUTE } from '../../constants/calendar';
import type { DriveTrip } from '../../operations/driveAnswers';
import { formatDateToDMMM } from '../../utils/dates';

const minutesOf = ({ startTime = '', endTime = '' }: DriveTrip): number =>
  Math.round((Date.parse(endTime) - Date.parse(startTime)) / MINUTE) || 0;

export const bandOf = ({ drivingBehavior }: DriveTrip): string =>
  drivingBehavior?.score?.kivodriveScoreType ?? '';

/** "5 Sep". */
export const dateOf = ({ startTime }: DriveTrip): string => formatDateToDMMM(startTime) ?? '';

/** The distance stands as the backend sends it. */
export const lengthOf = (trip: DriveTrip): string => `${trip.distance ?? 0} Miles, ${minutesOf(trip)} Mins`;

/** What events tell of a trip; `i` is its place in the list, from 0. */
export const tripData = (trip: DriveTrip, i: number) => ({
  date: dateOf(trip),
  drivingScore: bandOf(trip),
  startingPoint: trip.startLocation,
  destination: trip.endLocation,
  tripNumber: i + 1,
});
