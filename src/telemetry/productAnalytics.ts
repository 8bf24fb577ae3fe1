import { attribution } from '../platform/attribution';
import { ProductAnalyticsClient } from '../platform/productAnalytics';

/** The app's one handle to product analytics; empty until start-up has made it. */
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
    // Nobody waits for an event.
  }
}

/** Starts product analytics; attribution then knows the person by the same id. */
export async function initMixpanel(token: string): Promise<void> {
  const client = new ProductAnalyticsClient(token, true);
  await client.init();
  mixpanel.client = client;
  attribution.setCustomerUserId(await client.getDistinctId());
}
