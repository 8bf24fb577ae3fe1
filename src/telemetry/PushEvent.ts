import { version } from '../constants/build';
import { CATEGORY_TYPE, ProcessFlow } from '../constants/enums';
import { marketing } from '../platform/marketing';
import { addBreadcrumb, captureException } from './crashReporting';
import { mask } from './mask';
import { logMixPanelEvent } from './productAnalytics';

export interface AnalyticsEvent {
  category: CATEGORY_TYPE;
  /** The event's name: "(KA) ", then verb, thing and screen. */
  action:
    | `(KA) ${string}`
    | `(KB) ${string}`
    // Counted under these names since they were first sent.
    | 'Clicked Resume on Tax Filing Status Screen'
    | 'TaxConsentedAccountLinked'
    | 'TaxNonConsentedAccountLinked'
    | '(KA)Send & Receive Opened Payment Failed Screen'
    | 'KA) Send & Receive Daily funds loading limit exceeded';
  label?: string;
  /** With category "error" the member `error` holds what went wrong. */
  additionalData?: Record<string, unknown>;
}

interface Options {
  /** Marketing automation hears of it too. */
  iterable?: boolean;
}

/** "(KA) Send & Receive" becomes "Send&Receive". */
const marketingName = (action: string) => action.replace(/\s*\([^)]*\)\s*/g, '').replace(/\s/g, '');

export function PushIterableEvents({ action, category, additionalData }: AnalyticsEvent): void {
  const name = marketingName(action);
  if (name) marketing.trackEvent(name, { category, additionalData });
}

/** Each of the sinks is on its own: one that fails holds nobody up. */
function attempt(leg: () => void) {
  try {
    leg();
  } catch {
    // There is nobody left to tell.
  }
}

/** Reports one step. Nobody waits for it, and it never fails its caller. */
export function PushEvent(event: AnalyticsEvent | undefined, { iterable = false }: Options = {}): void {
  if (!event) return;
  const { category, label, action } = event;
  attempt(() => {
    const additionalData = mask(event.additionalData);
    const error = event.additionalData?.error;
    attempt(() =>
      category === CATEGORY_TYPE.ERROR && error
        ? captureException(error)
        : addBreadcrumb(action, additionalData),
    );
    logMixPanelEvent({ category, label, action, additionalData: { otaVersion: version, ...additionalData } });
    if (iterable) attempt(() => PushIterableEvents({ ...event, additionalData }));
  });
}

/** Somebody tapped an expandable section. Events name it after what it was before: `expanded` when it closes. */
export const pushAccordionEvent = (name: string, expanded: boolean, data?: Record<string, unknown>): void =>
  PushEvent({
    category: expanded ? CATEGORY_TYPE.EXPANDED : CATEGORY_TYPE.COLLAPSED,
    action: expanded ? `(KA) Expand ${name}` : `(KA) Collapsed ${name}`,
    additionalData: data && { ...data },
  });

export const getFlowNameForMixpanel = (flow?: ProcessFlow | null): string =>
  flow === ProcessFlow.NEW_BANK_ACCOUNT_ONBOARDING ? 'Onboarding Flow' : '';
