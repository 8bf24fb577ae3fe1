import { DAY } from '../../constants/calendar';
import type { Notification } from '../../operations/answers';
import { formatDateToDMMM, formatTimeAndHalf } from '../../utils/dates';
import { filterDuplicates } from '../../utils/records';

/** A shorter page is the last one. */
const PAGE_SIZE = 25;

export interface Inbox {
  /** Each once, in the order of the backend. */
  items: readonly Notification[];
  /** How many pages are here. */
  pages: number;
  hasMore: boolean;
}

export const emptyInbox: Inbox = { items: [], pages: 0, hasMore: true };

export const withPage = ({ items, pages }: Inbox, more: readonly Notification[]): Inbox => ({
  items: filterDuplicates([...items, ...more]),
  pages: pages + 1,
  hasMore: more.length >= PAGE_SIZE,
});

/** The time of day for what came within a day, else the day. */
export const timeLabel = (sentAt: string): string | null =>
  Date.now() - new Date(sentAt).getTime() < DAY ? formatTimeAndHalf(sentAt) : formatDateToDMMM(sentAt);
