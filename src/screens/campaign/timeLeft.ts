import { DAY, HOUR, MINUTE } from '../../constants/calendar';
import { twoDigits } from '../../utils/dates';

/** "05:09:41", with the days in front as long as there are any. What is over stays at zero. */
export function timeLeft(ms: number): string {
  const left = Math.max(0, ms);
  const parts = [(left % DAY) / HOUR, (left % HOUR) / MINUTE, (left % MINUTE) / 1000];
  return (left >= DAY ? [left / DAY, ...parts] : parts).map((part) => twoDigits(Math.floor(part))).join(':');
}
