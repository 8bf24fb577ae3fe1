import { services } from '../../services/services';
import { type AnalyticsEvent, PushEvent } from '../../telemetry/PushEvent';

export interface TipParams {
  /** `COMPLETED` if the user has filed already. Otherwise they file after the tip. */
  taxFilingStatus: string;
}

/** The tip's screens are shown before or after the filing. After it, the names of their events end with a 2. */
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

const tipScreens = ['StripeCheckout', 'TaxSupportTip', 'TaxCongratulations'];

/** Closes the tip's screens first, so that the back button can't lead to a second tip. */
export function finishTip(taxFilingStatus?: string) {
  const { nav } = services;
  while (tipScreens.includes(nav.front() ?? '') && nav.canGoBack()) nav.pop();
  const screen = taxFilingStatus === 'COMPLETED' ? 'SpreadTheLove' : 'TaxConsent';
  nav.push('PostAuth', { screen });
}
