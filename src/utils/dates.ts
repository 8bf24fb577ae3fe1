import { DAY, DayOfWeek, FullDayOfWeek, HOUR, MINUTE, Months } from '../constants/calendar';

/** A `Date` or an ISO text. A text without a time is a calendar day, which is the same day in every time zone. */
export type DateLike = Date | string;

export function toDate(date: DateLike): Date {
  if (date instanceof Date) return date;
  const day = /^(\d{4})-(\d{2})(?:-(\d{2}))?$/.exec(date);
  return day ? new Date(Number(day[1]), Number(day[2]) - 1, Number(day[3] ?? 1)) : new Date(date);
}

export const twoDigits = (number: number) => String(number).padStart(2, '0');

interface DateParts {
  year: string;
  month: string;
  day: string;
  /** Without a leading zero. */
  d: string;
  monthName: string;
  /** `time` is "14:05", `clock` is "2:05 PM". */
  time: string;
  clock: string;
}

const formatter =
  (write: (parts: DateParts) => string) =>
  (date?: DateLike | null): string | null => {
    if (!date) return null;
    const value = toDate(date);
    const hours = value.getHours();
    const minutes = twoDigits(value.getMinutes());
    return write({
      year: String(value.getFullYear()).padStart(4, '0'),
      month: twoDigits(value.getMonth() + 1),
      day: twoDigits(value.getDate()),
      d: String(value.getDate()),
      monthName: Months[value.getMonth()] ?? '',
      time: `${twoDigits(hours)}:${minutes}`,
      clock: `${hours % 12 || 12}:${minutes} ${hours < 12 ? 'AM' : 'PM'}`,
    });
  };

export const formatDateToYYYYMMDD = formatter(({ year, month, day }) => `${year}-${month}-${day}`);
export const formatDateToMMDDYYYY = formatter(({ year, month, day }) => `${month}/${day}/${year}`);
/** "2:05 PM" */
export const formatTimeAndHalf = formatter(({ clock }) => clock);
export const formatDateToDMMM = formatter(({ d, monthName }) => `${d} ${monthName}`);
export const formatDateToDDMMM = formatter(({ day, monthName }) => `${day} ${monthName}`);
export const formatDateToYYYYMM = formatter(({ year, month }) => `${year}-${month}`);
/** "March 2024" */
export const fullMonth = (date: DateLike): string =>
  toDate(date).toLocaleDateString('en-US', { month: 'long', year: 'numeric' });
/** "Sunday", "Sun". */
export const weekdayOf = (date: DateLike): string => FullDayOfWeek[toDate(date).getDay()] ?? '';
export const shortWeekdayOf = (date: DateLike): string => DayOfWeek[toDate(date).getDay()] ?? '';
/** The day of an ISO text, without conversion to the phone's time zone. */
export const calendarDay = (text?: string | null): string => (text ?? '').slice(0, 10);
export function isTomorrow(day: string): boolean {
  const now = new Date();
  return formatDateToYYYYMMDD(new Date(now.getFullYear(), now.getMonth(), now.getDate() + 1)) === day;
}
export const formatDateToMMMDYYYY = formatter(({ d, monthName, year }) => `${monthName} ${d} ${year}`);
export const formatDateToDDMMMYYYY = formatter(({ d, monthName, year }) => `${monthName} ${d}, ${year}`);
export const formatDateToMMMDDYYYY = formatter(({ day, monthName, year }) => `${monthName} ${day}, ${year}`);
export const formatDateToMMMD = formatter(({ d, monthName }) => `${monthName} ${d}`);
export const formatDateToMMMDD = formatter(({ day, monthName }) => `${monthName} ${day}`);
/** "1st", "22nd", "13th". */
function ordinal(day: number): string {
  const isTeen = day > 10 && day < 14;
  return `${day}${(!isTeen && ['th', 'st', 'nd', 'rd'][day % 10]) || 'th'}`;
}
/** "5th Mar 2024" */
export const formatDateToDoMMMYYYY = formatter(
  ({ d, monthName, year }) => `${ordinal(Number(d))} ${monthName} ${year}`,
);
/** "Mar 5, 2024 | 14:05", as written in an ISO text, without conversion to the phone's time zone. */
export const formatDateAndTime = (text?: string | null): string =>
  [formatDateToDDMMMYYYY(calendarDay(text)), text?.slice(11, 16)].filter(Boolean).join(' | ');
/** The next two are used in the steps of a payment. */
export const formatDateAndClock = formatter(({ d, monthName, clock }) => `${d} ${monthName}, ${clock}`);
export const formatDateToMMMDYYYYHHmm = formatter(
  ({ d, monthName, year, time }) => `${monthName} ${d}, ${year} ${time}`,
);
const formatDateToDMMMYYYY = formatter(({ d, monthName, year }) => `${d} ${monthName}, ${year}`);

const UNITS = [
  ['day', DAY],
  ['hour', HOUR],
  ['minute', MINUTE],
] as const;

/** "5 minutes ago", "in 2 days". */
function fromNow(date: Date): string {
  const distance = Date.now() - date.getTime();
  const span = Math.abs(distance);
  const [name, length] = UNITS.find(([, size]) => span >= size) ?? ['moment', 0];
  const count = length ? Math.floor(span / length) : 1;
  const article = name === 'hour' ? 'an' : 'a';
  const words = count === 1 ? `${article} ${name}` : `${count} ${name}s`;
  return distance >= 0 ? `${words} ago` : `in ${words}`;
}

export function extractTime24hoursFromDateString(date: DateLike): string {
  const value = toDate(date);
  return Date.now() - value.getTime() < 4 * DAY ? fromNow(value) : (formatDateToDMMMYYYY(value) ?? '');
}

export function secondsToCountdown(seconds: number): string {
  // An expired countdown stays at 00:00.
  const left = Math.max(0, Math.floor(seconds));
  if (left < 3600) return `${twoDigits(Math.floor(left / 60))}:${twoDigits(left % 60)}`;
  const isHours = left < 86_400;
  const count = Math.floor(left / (isHours ? 3600 : 86_400));
  return `${count} ${isHours ? 'hour' : 'day'}${count === 1 ? '' : 's'}`;
}

/** In seconds. Negative if the date has passed. */
export const getExpiryTime = (date: DateLike): number => (toDate(date).getTime() - Date.now()) / 1000;

/** Milliseconds of local time. The day on which clocks are set back has 25 hours, and must still count as one day. */
const clockTime = (date: Date) => date.getTime() - date.getTimezoneOffset() * MINUTE;

export const getDaysDifference = (a: DateLike, b: DateLike): number =>
  Math.ceil((clockTime(toDate(a)) - clockTime(toDate(b))) / DAY);

/** 29 February becomes 1 March in other years. */
export function subtractYears(date: DateLike, years: number): Date {
  const earlier = new Date(toDate(date));
  earlier.setFullYear(earlier.getFullYear() - years);
  return earlier;
}

export type DateGroup<T, K extends string> = { [name in K]: string } & { records: T[] };

/**
 * Groups records by day or month. Uses the text as the backend sent it, without conversion to the phone's time zone.
 */
export function groupByDate<K extends string, T extends { [name in K]?: string }>(
  list: readonly T[] | null | undefined,
  key: K,
  byMonth = false,
): DateGroup<T, K>[] {
  const buckets = new Map<string, T[]>();
  for (const record of list ?? []) {
    const name = (record[key] ?? '').slice(0, byMonth ? 7 : 10);
    buckets.set(name, [...(buckets.get(name) ?? []), record]);
  }
  return [...buckets].map(([name, records]) => ({ [key]: name, records }) as DateGroup<T, K>);
}

/** @public */
export const groupByMonth = <K extends string, T extends { [name in K]?: string }>(
  list: readonly T[] | null | undefined,
  key: K,
): DateGroup<T, K>[] => groupByDate(list, key, true);

export function getRelativeMonth(month: string): string {
  const [year = 0, number = 1] = month.split('-').map(Number);
  const now = new Date();
  const distance = (year - now.getFullYear()) * 12 + number - 1 - now.getMonth();
  if (distance === 0) return 'This Month';
  if (distance === 1) return 'Next Month';
  if (distance === -1) return 'Last Month';
  return `${Months[number - 1]} ${year}`;
}

export const timelyGreetings = () =>
  new Date().getHours() < 18
    ? { message: 'Good Morning', image: 'icons/day_mhdzkv.png' }
    : { message: 'Good Evening', image: 'icons/night.png' };
