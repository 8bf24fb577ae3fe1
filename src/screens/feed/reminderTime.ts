import { formatDateToYYYYMMDD } from '../../utils/dates';

/** A day "YYYY-MM-DD" and a time "HH:MM" of the phone's own calendar and clock. */
export interface Chosen {
  day: string;
  time: string;
}

export const chosenOf = (moment: Date): Chosen => ({
  day: formatDateToYYYYMMDD(moment) ?? '',
  time: moment.toTimeString().slice(0, 5),
});

export const momentOf = ({ day, time }: Chosen): Date => new Date(`${day}T${time}`);

/** As the backend takes it: "2024-05-01T14:30:00Z". */
export const inUtc = (moment: Date): string => `${moment.toISOString().slice(0, 19)}Z`;
