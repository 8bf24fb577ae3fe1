import { reaction, runInAction } from 'mobx';
import type { MonitoredData } from '../operations/answers';
import type { CreditSummary } from '../operations/creditAnswers';
import { supportChat } from '../platform/supportChat';
import { counter } from './counter';
import { createDataStore } from './createDataStore';
import { global } from './global';
import { meta } from './meta';
import { preference } from './preference';
import { secureEnv } from './secureEnv';
import { session } from './session';
import { settings } from './settings';
import { ui } from './ui';
import { user } from './user';

type Summary = Record<string, unknown>;

/** All shared state, in the order in which it comes back at the start. */
export const stores = {
  ui,
  counter,
  preference,
  monitorCredit: createDataStore<CreditSummary>(),
  idp: createDataStore<MonitoredData>(),
  selectedPaymentMode: createDataStore<Summary>(),
  user,
  session,
  settings,
  secureEnv,
  meta,
  global,
};

export type Stores = typeof stores;

reaction(
  () => user.detail?.userId,
  (userId) => userId && global.handOver(userId),
);

/** Whether the phone knows who uses it. A start signed out leaves an empty record. */
export const isPersonKnown = (): boolean =>
  !!stores.session.idToken || Object.keys(stores.user.detail ?? {}).length > 0;

/**
 * All that is a person's goes, except their session: whatever a store's `clear` leaves alone is the phone's. What was
 * written to the support goes too, unless nobody was known yet: then it is of whoever signs in next.
 */
export function forgetPerson(): void {
  const { session: _, ...others } = stores;
  // A kit that fails must keep nothing else from going.
  if (isPersonKnown())
    Promise.resolve()
      .then(supportChat.resetUser)
      .catch(() => undefined);
  runInAction(() => {
    for (const store of Object.values(others)) if ('clear' in store) store.clear();
  });
}

/** Once the signal is given, what is still to come stays on the phone. */
export async function hydrateStores(signal?: AbortSignal): Promise<void> {
  for (const store of Object.values(stores)) await store.hydrate(signal);
}
