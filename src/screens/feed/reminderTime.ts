import { formatDateToYYYYMMDD } from '../../utils/dates';

/** A day "YYYY-MM-DD" and a time "HH:MM" in the phone's time zone. */
export interface Chosen {
  day: string;
  time: string;
}

export const chosenOf = (moment: Date): Chosen => ({
  day: formatDateToYYYYMMDD(moment) ?? '',
  time: moment.toTimeString().slice(0, 5),
});

/** The full hour that is one to two hours from now. The current minute would have passed before the form is sent. */
export function suggestedTime(now: Date): Chosen {
  const moment = new Date(now);
  moment.setHours(now.getHours() + 2, 0, 0, 0);
  return chosenOf(moment);
}

export const momentOf = ({ day, time }: Chosen): Date => new Date(`${day}T${time}`);

/** The format that the backend expects: "2024-05-01T14:30:00Z". */
export const inUtc = (moment: Date): string => `${moment.toISOString().slice(0, 19)}Z`;
