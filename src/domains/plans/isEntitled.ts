import { stores } from '../../stores/stores';
import { isSubscriber } from '../../stores/subscription';

export const NO_PLAN = 'No active subscription found.Please subscribe.';

/** Whether the user may use the features of a plan: as a subscriber, or because they have taken the free trial. */
export function isEntitled(): boolean {
  const { detail } = stores.user;
  return isSubscriber(detail) || !!detail?.freeTrialAvailed;
}
