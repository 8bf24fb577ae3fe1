import { SubscriptionType } from './enums';

const freeTrialFeatures = {
  pfm: [
    'Enhanced wallet transaction limits',
    'Feeds with personalized insights on managing money',
    'Plan & track your expenses with budgeting tools',
    'Timely alerts to avoid overdrafts',
  ],
  monitorCreditAndIdp: [
    'Feeds with personalized insights on managing money',
    'Timely alerts to avoid overdrafts',
    'Monitor & grow your credit score',
    '$1M insurance to protect your identity',
  ],
} as const;

const isBudgeting = (feature?: string) => feature === 'pfm' || feature === 'feed';

export const getFreeTrialFeatures = (feature?: string): readonly string[] =>
  isBudgeting(feature) ? freeTrialFeatures.pfm : freeTrialFeatures.monitorCreditAndIdp;

/** The plan that the user gets with a free trial of this feature. */
export function getPlanByFeature(feature?: string): SubscriptionType | undefined {
  if (!feature || isBudgeting(feature)) return SubscriptionType.BASIC;
  return feature === 'idp' || feature === 'creditMonitoring' ? SubscriptionType.PLUS : undefined;
}
