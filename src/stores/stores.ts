import { reaction, runInAction } from 'mobx';
import type { CreditSummary } from '../operations/creditResponses';
import type { MonitoredData } from '../operations/protectionResponses';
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

/** All shared state, in the order in which the stores are restored at the start. */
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
  (userId) => {
    if (!userId) return;
    global.handOver(userId);
    const { lastUserId } = settings;
    // The last user may have left without a sign-out, and the phone would still show their messages.
    if (lastUserId && lastUserId !== userId) settings.setIsPushTokenLeft(true);
    settings.setLastUserId(userId);
  },
);

reaction(
  () => (session.isAuthenticated && user.detail?.userId) || undefined,
  (userId) => {
    if (!userId) return;
    global.handOver(userId);
    handOverChat(userId);
  },
);

/**
 * Whether the stores belong to a known user. A start without a session leaves an empty user record, which doesn't
 * count.
 */
export const isUserKnown = (): boolean =>
  !!stores.session.idToken || Object.keys(stores.user.detail ?? {}).length > 0;

/** Removes the conversation with the support team. Errors of the chat's SDK are ignored: a sign-out must go on. */
export function endChat(): void {
  preference.setChatUserId(null);
  Promise.resolve()
    .then(supportChat.resetUser)
    .catch(() => undefined);
}

/**
 * Called as soon as it is known who has signed in. If their session ends without a sign-out, the conversation waits for
 * them: the support team may not have answered yet. Another user starts a new one.
 */
export function handOverChat(userId: string): void {
  if (preference.chatUserId && preference.chatUserId !== userId) endChat();
  preference.setChatUserId(userId);
  session.setOwnsChat(true);
}

/** Whether this user may open the support chat. Anybody else could read its conversation and write in its user's name. */
export const mayOpenChat = (): boolean =>
  !session.kivoPINRequired && (session.ownsChat || !preference.chatUserId);

/** Opens the support chat, or shows an email address to those who may not read its conversation. */
export const openChat = (): Promise<void> =>
  mayOpenChat() ? supportChat.startChatWidget() : supportChat.showAddress();

/** Clears the user's data in all stores except the session. Fields that a store's `clear` keeps belong to the phone. */
export function clearUserData(): void {
  const { session: _, ...others } = stores;
  runInAction(() => {
    for (const store of Object.values(others)) if ('clear' in store) store.clear();
  });
}

/** Stores that are read after `signal` is aborted aren't restored. Their data stays saved on the phone. */
export async function hydrateStores(signal?: AbortSignal): Promise<void> {
  for (const store of Object.values(stores)) await store.hydrate(signal);
}
