const SECOND = 1000;
const MINUTE = 60 * SECOND;
const HOUR = 60 * MINUTE;
const DAY = 24 * HOUR;

const twoDigits = (value: number) => String(Math.floor(value)).padStart(2, '0');

/** "05:09:41", with the days in front as long as there are any. What is over stays at zero. */
export function timeLeft(ms: number): string {
  const left = Math.max(0, ms);
  const parts = [(left % DAY) / HOUR, (left % HOUR) / MINUTE, (left % MINUTE) / SECOND];
  return (left >= DAY ? [left / DAY, ...parts] : parts).map(twoDigits).join(':');
}
