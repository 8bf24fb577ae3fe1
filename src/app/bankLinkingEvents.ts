import { bankLinking } from '../platform/bankLinking';
import { PushEvent } from '../telemetry/PushEvent';

const action = '(KA) Plaid Internal Event';

/** Reports what users do on the screens of the bank-linking service, which the app can't see otherwise. */
export const listenToBankLinking = (): (() => void) =>
  bankLinking.onEvent((event) =>
    PushEvent({ category: 'debug', action, label: action, additionalData: { event } }),
  );
