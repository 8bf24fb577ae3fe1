import { SubscriptionType } from '../../constants/enums';
import type { SubscriptionPlan } from '../../stores/meta';
import { stores } from '../../stores/stores';
import { lookUp } from '../../utils/records';

/** Plans whose names have changed since some people took them. */
const renamed: Record<string, string> = { medium: SubscriptionType.PRO, small: SubscriptionType.BASIC };

/** The plan that a record names, by its present id. */
export const planId = (recorded?: string | null): string | undefined =>
  recorded ? (lookUp(renamed, recorded) ?? recorded) : undefined;

export const planOf = (recorded?: string | null): SubscriptionPlan | undefined =>
  stores.meta.data?.subscriptionPlans?.find(({ id }) => id === planId(recorded));
