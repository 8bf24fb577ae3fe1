import { attribution } from '../platform/attribution';
import { ProductAnalyticsClient } from '../platform/productAnalytics';

/** `client` is missing until start-up has created it. */
export const mixpanel: { client?: ProductAnalyticsClient } = {};

interface TrackedEvent {
  category: string;
  label?: string;
  action: string;
  additionalData?: Record<string, unknown>;
}

export function logMixPanelEvent({ category, label, action, additionalData }: TrackedEvent): void {
  try {
    mixpanel.client?.track(action, { category, label, ...additionalData });
    mixpanel.client?.flush();
  } catch {
    // A lost event must not interrupt the user.
  }
}

/** Starts product analytics, and gives its user id to the attribution service. */
export async function initMixpanel(token: string): Promise<void> {
  const client = new ProductAnalyticsClient(token, true);
  await client.init();
  mixpanel.client = client;
  attribution.setCustomerUserId(await client.getDistinctId());
}
