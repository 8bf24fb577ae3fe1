import { type Context, type Input, open } from '../../context';
import { inboxOf, markRead } from './inbox';

/** The app stops loading more after a page with fewer notifications than this. */
const PAGE = 25;

export const inbox = {
  userNotifications({ input }: Input<{ page: number }>, context: Context) {
    const first = (Math.max(1, input?.page ?? 1) - 1) * PAGE;
    const { person, now } = open(context);
    return inboxOf(person, now).slice(first, first + PAGE);
  },
  markNotificationsRead(_: unknown, context: Context) {
    const { person, now } = open(context);
    markRead(person, now);
    return { success: true };
  },
};
