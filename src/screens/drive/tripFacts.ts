import { MINUTE } from '../../constants/calendar';
import type { DriveTrip } from '../../operations/driveResponses';
import { formatDateToDMMM } from '../../utils/dates';
import { counted } from '../../utils/texts';

const minutesOf = ({ startTime = '', endTime = '' }: DriveTrip): number =>
  Math.round((Date.parse(endTime) - Date.parse(startTime)) / MINUTE) || 0;

export const bandOf = ({ drivingBehavior }: DriveTrip): string =>
  drivingBehavior?.score?.kivodriveScoreType ?? '';

/** For example "5 Sep". */
export const dateOf = ({ startTime }: DriveTrip): string => formatDateToDMMM(startTime) ?? '';

/** The distance isn't rounded: it is shown as the backend sends it. */
export const lengthOf = (trip: DriveTrip): string =>
  `${counted(trip.distance ?? 0, 'Mile')}, ${counted(minutesOf(trip), 'Min')}`;

/** The properties of a trip in analytics events. `i` is the trip's index in the list. */
export const tripData = (trip: DriveTrip, i: number) => ({
  date: dateOf(trip),
  drivingScore: bandOf(trip),
  startingPoint: trip.startLocation,
  destination: trip.endLocation,
  tripNumber: i + 1,
});
