import { services } from '../../services/services';
import { type AnalyticsEvent, PushEvent } from '../../telemetry/PushEvent';

export interface TipParams {
  /** "COMPLETED" for those who have filed; the others file after the tip. */
  taxFilingStatus: string;
}

/** The same pages stand on two roads, and the events of the one after filing end with a number. */
export function tipReport(taxFilingStatus?: string) {
  return (
    category: AnalyticsEvent['category'],
    name: `(KA) ${string}`,
    additionalData?: Record<string, unknown>,
    hasLabel = false,
  ) => {
    const action = taxFilingStatus === 'COMPLETED' ? (`${name} 2` as const) : name;
    PushEvent({ category, action, label: hasLabel ? action : undefined, additionalData });
  };
}

/** Where a tip is given. */
const giving = ['StripeCheckout', 'TaxSupportTip', 'TaxCongratulations'];

/** Back from the thanks mustn't lead into a second tip. */
export function thank(taxFilingStatus?: string) {
  const { nav } = services;
  while (giving.includes(nav.front() ?? '') && nav.canGoBack()) nav.pop();
  const screen = taxFilingStatus === 'COMPLETED' ? 'SpreadTheLove' : 'TaxConsent';
  nav.push('PostAuth', { screen });
}
