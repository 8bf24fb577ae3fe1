import { stores } from '../../stores/stores';
import { isSubscriber } from '../../stores/subscription';

/** The message for users who aren't entitled. */
export const NO_PLAN = 'No active subscription found.Please subscribe.';

/** Whether the user may use what comes with a plan: as a subscriber, or because of the free trial. */
export function isEntitled(): boolean {
  const { detail } = stores.user;
  return isSubscriber(detail) || !!detail?.freeTrialAvailed;
}
