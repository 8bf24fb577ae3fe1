import { stores } from '../../stores/stores';
import { isSubscriber } from '../../stores/subscription';

/** Said to whoever isn't. */
export const NO_PLAN = 'No active subscription found.Please subscribe.';

/** Whoever is on the free plan, or had the free trial, is told in these words. */
export const PLAN_MISSING = /You need a Pro|Please subscribe|take a higher subscription plan/;

/** Whether the person may use what plans pay for: a member, or somebody who has taken the free trial. */
export function isEntitled(): boolean {
  const { detail } = stores.user;
  return isSubscriber(detail) || !!detail?.freeTrialAvailed;
}
