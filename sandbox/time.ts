export const HOUR = 3600 * 1000;
export const DAY = 24 * HOUR;

const twoDigits = (count: number) => String(count).padStart(2, '0');

/**
 * An ISO time with the offset of this machine's time zone. It starts with the local date, which the app's lists are
 * grouped by.
 */
export function momentOf(at: number): string {
  const ahead = -new Date(at).getTimezoneOffset();
  const clock = new Date(at + ahead * 60_000).toISOString();
  const [hours, minutes] = [Math.trunc(Math.abs(ahead) / 60), Math.abs(ahead) % 60].map(twoDigits);
  return ahead ? clock.replace('Z', `${ahead < 0 ? '-' : '+'}${hours}:${minutes}`) : clock;
}

/** The local date, for example "2026-03-05". */
export const dayOf = (at: number): string => momentOf(at).slice(0, 10);

export const laterDay = (day: string, days: number): string =>
  new Date(Date.parse(day) + days * DAY).toISOString().slice(0, 10);

/** If the later month is shorter, the last day of that month. */
export function monthsAfter(start: Date, months: number): Date {
  const date = new Date(start);
  date.setMonth(date.getMonth() + months);
  if (date.getDate() !== start.getDate()) date.setDate(0);
  return date;
}
