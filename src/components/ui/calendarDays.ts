/** A calendar day is a text, "YYYY-MM-DD". Days can be compared as text and don't depend on a time zone. */
export const dayText = (year: number, month: number, day: number): string =>
  [String(year).padStart(4, '0'), String(month).padStart(2, '0'), String(day).padStart(2, '0')].join('-');

/** The days of a month (1 to 12), starting with a Sunday. `null` fills the weekdays before the first day. */
export function daysOfMonth(year: number, month: number): (string | null)[] {
  const gaps = new Date(Date.UTC(year, month - 1, 1)).getUTCDay();
  const count = new Date(Date.UTC(year, month, 0)).getUTCDate();
  return [
    ...Array<null>(gaps).fill(null),
    ...Array.from({ length: count }, (_, index) => dayText(year, month, index + 1)),
  ];
}

/** Today in the time zone of the phone. */
export function today(): string {
  const now = new Date();
  return dayText(now.getFullYear(), now.getMonth() + 1, now.getDate());
}

export const inUsOrder = (day: string): string => day.replace(/^(\d{4})-(\d\d)-(\d\d).*$/, '$2/$3/$1');
