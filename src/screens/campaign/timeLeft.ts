import { DAY, HOUR, MINUTE } from '../../constants/calendar';
import { twoDigits } from '../../utils/dates';

/** Formats a duration as "05:09:41", or with days as "02:05:09:41". Negative durations count as zero. */
export function timeLeft(ms: number): string {
  const left = Math.max(0, ms);
  const units = [(left % DAY) / HOUR, (left % HOUR) / MINUTE, (left % MINUTE) / 1000];
  return (left >= DAY ? [left / DAY, ...units] : units).map((unit) => twoDigits(Math.floor(unit))).join(':');
}
