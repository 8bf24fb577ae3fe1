import { version } from '../constants/build';
import { CATEGORY_TYPE, ProcessFlow } from '../constants/enums';
import { marketing } from '../platform/marketing';
import { addBreadcrumb, captureException } from './crashReporting';
import { mask } from './mask';
import { logMixPanelEvent } from './productAnalytics';

export interface AnalyticsEvent {
  category: CATEGORY_TYPE;
  /** The event's name: "(KA) ", then a verb, an object and the screen. */
  action:
    | `(KA) ${string}`
    | `(KB) ${string}`
    // These events keep their irregular names, so that their statistics continue.
    | 'Clicked Resume on Tax Filing Status Screen'
    | 'TaxConsentedAccountLinked'
    | 'TaxNonConsentedAccountLinked'
    | '(KA)Send & Receive Opened Payment Failed Screen'
    | 'KA) Send & Receive Daily funds loading limit exceeded';
  label?: string;
  /** For the category "error", `error` contains the error itself. */
  additionalData?: Record<string, unknown>;
}

interface Options {
  /** Also send the event to marketing automation. */
  iterable?: boolean;
}

/** "(KA) Send & Receive" becomes "Send&Receive". */
const marketingName = (action: string) => action.replace(/\s*\([^)]*\)\s*/g, '').replace(/\s/g, '');

export function PushIterableEvents({ action, category, additionalData }: AnalyticsEvent): void {
  const name = marketingName(action);
  if (name) marketing.trackEvent(name, { category, additionalData });
}

/** Each service is called separately, so that an error in one doesn't affect the others. */
function attempt(send: () => void) {
  try {
    send();
  } catch {
    // Events are optional, so errors are ignored.
  }
}

/** Sends an event to crash reporting and product analytics. Never throws. */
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

/** For expandable sections. `expanded` is the state before the tap, so it is true when the section closes. */
export const pushAccordionEvent = (name: string, expanded: boolean, data?: Record<string, unknown>): void =>
  PushEvent({
    category: expanded ? CATEGORY_TYPE.EXPANDED : CATEGORY_TYPE.COLLAPSED,
    action: expanded ? `(KA) Expand ${name}` : `(KA) Collapsed ${name}`,
    additionalData: data && { ...data },
  });

export const getFlowNameForMixpanel = (flow?: ProcessFlow | null): string =>
  flow === ProcessFlow.NEW_BANK_ACCOUNT_ONBOARDING ? 'Onboarding Flow' : '';
