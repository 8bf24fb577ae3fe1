import { type Context, caller, type Input } from '../../context';
import { inboxOf, markRead } from './inbox';

/** The app stops loading more after a page with fewer notifications than this. */
const PAGE = 25;

export const inbox = {
  userNotifications({ input }: Input<{ page: number }>, context: Context) {
    const first = (Math.max(1, input?.page ?? 1) - 1) * PAGE;
    return inboxOf(caller(context), context.world.now()).slice(first, first + PAGE);
  },
  markNotificationsRead(_: unknown, context: Context) {
    markRead(caller(context), context.world.now());
    return { success: true };
  },
};
