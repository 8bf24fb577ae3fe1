import { DAY } from '../../constants/calendar';
import type { Notification } from '../../operations/inboxResponses';
import { formatDateToDMMM, formatTimeAndHalf } from '../../utils/dates';
import { filterDuplicates } from '../../utils/records';

/** A page with fewer messages is the last one. */
const PAGE_SIZE = 25;

export interface Inbox {
  /** In the backend's order, without duplicates. */
  items: readonly Notification[];
  /** The number of pages that have loaded. */
  pages: number;
  hasMore: boolean;
}

export const emptyInbox: Inbox = { items: [], pages: 0, hasMore: true };

export const withPage = ({ items, pages }: Inbox, more: readonly Notification[]): Inbox => ({
  items: filterDuplicates([...items, ...more]),
  pages: pages + 1,
  hasMore: more.length >= PAGE_SIZE,
});

/** The time for messages of the last 24 hours, otherwise the date. */
export const timeLabel = (sentAt = ''): string | null =>
  Date.now() - new Date(sentAt).getTime() < DAY ? formatTimeAndHalf(sentAt) : formatDateToDMMM(sentAt);
