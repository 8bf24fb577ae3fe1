export const HOUR = 3600 * 1000;
export const DAY = 24 * HOUR;

const twoDigits = (count: number) => String(count).padStart(2, '0');

/**
 * A moment as people here write it: the text begins with their day, which lists go by. Here is where this machine is,
 * and whoever tries the app on it.
 */
export function momentOf(at: number): string {
  const ahead = -new Date(at).getTimezoneOffset();
  const clock = new Date(at + ahead * 60_000).toISOString();
  const [hours, minutes] = [Math.trunc(Math.abs(ahead) / 60), Math.abs(ahead) % 60].map(twoDigits);
  return ahead ? clock.replace('Z', `${ahead < 0 ? '-' : '+'}${hours}:${minutes}`) : clock;
}

/** The day, as all who read a date see it: "2026-03-05". */
export const dayOf = (at: number): string => momentOf(at).slice(0, 10);

/** The day that is so many days after another. */
export const laterDay = (day: string, days: number): string =>
  new Date(Date.parse(day) + days * DAY).toISOString().slice(0, 10);

/** The same day some months later, or the last one of a shorter month. */
export function monthsAfter(start: Date, months: number): Date {
  const date = new Date(start);
  date.setMonth(date.getMonth() + months);
  if (date.getDate() !== start.getDate()) date.setDate(0);
  return date;
}
