import { SubscriptionType } from '../../constants/enums';
import type { SubscriptionPlan } from '../../stores/meta';
import { stores } from '../../stores/stores';
import { lookUp } from '../../utils/records';

/** Former names of plans, which are still on some users' records. */
const currentIds: Record<string, string> = { medium: SubscriptionType.PRO, small: SubscriptionType.BASIC };

/** The current ID of the plan that is named on a record. */
export const planId = (recorded?: string | null): string | undefined =>
  recorded ? (lookUp(currentIds, recorded) ?? recorded) : undefined;

export const planOf = (recorded?: string | null): SubscriptionPlan | undefined =>
  stores.meta.data?.subscriptionPlans?.find(({ id }) => id === planId(recorded));
