import { type Context, open } from '../../context';
import { owed } from '../../money/dues';

import { Refusal } from '../../refusal';

const DAY = 24 * 3600 * 1000;

export const credit = {
  getCreditScoreSummary(_: unknown, context: Context) {
    const state = open(context);
    const { subscriptionPlan, freeTrialAvailed, freeTrialEndDate } = state.detail;
    const isOnTrial = !!freeTrialAvailed && Date.parse(String(freeTrialEndDate)) > state.now;
    if (!subscriptionPlan && !isOnTrial) throw new Refusal('Please subscribe to see your credit score.');
    if (subscriptionPlan === 'basic')
      throw new Refusal('Please take a higher subscription plan to avail this feature.');
    if (owed(state) > 0) throw new Refusal('Please clear all dues to see your credit score.');
    return {
      score: { value: 702, status: 'Good' },
      lastUpdatedAt: new Date(state.now - 3 * DAY).toISOString(),
    };
  },
};
