import { bankLinking } from '../platform/bankLinking';
import { PushEvent } from '../telemetry/PushEvent';

const action = '(KA) Plaid Internal Event';

/** Reports what people meet inside the bank-linking pages, which the app itself doesn't see. */
export const listenToBankLinking = (): (() => void) =>
  bankLinking.onEvent((event) =>
    PushEvent({ category: 'debug', action, label: action, additionalData: { event } }),
  );
