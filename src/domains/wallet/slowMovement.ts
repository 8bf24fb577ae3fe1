import { AppState } from 'react-native';
import { stores } from '../../stores/stores';
import { RESPONSE_TIMEOUT_MS } from '../../utils/fetchWithin';
import { isUserStale } from '../user/renewUser';
import { areFundsStale } from './loadFunds';

// If the connection breaks during a payment, the backend may still be moving the money. An unchanged balance then doesn't
// mean that nothing was paid, and a user who pays again would pay twice. With these functions the app waits until the
// balance can be trusted.

/**
 * Everything that a money movement can change, as a text that can be saved and compared. `undefined` if the stored data
 * may be outdated.
 */
export function currentBalance(): string | undefined {
  const { fundsSummary, detail } = stores.user;
  if (!fundsSummary || areFundsStale() || isUserStale()) return undefined;
  const { walletBalance, brellaBalance, duesData } = fundsSummary;
  return JSON.stringify([walletBalance, brellaBalance, duesData?.amount, detail?.subscriptionPlan]);
}

/** Whether both balances are known and differ. */
export const hasChanged = (before?: string, after?: string): boolean =>
  !!before && !!after && before !== after;

/**
 * How long the backend may still be working on a request. After a change of the phone's clock, `sentAt` can be in the
 * future: nobody has to wait longer than a request may take.
 */
const remainingMs = (sentAt: number): number =>
  Math.min(sentAt + RESPONSE_TIMEOUT_MS - Date.now(), RESPONSE_TIMEOUT_MS);

/** Whether the backend may still be working on a request. Earlier versions of the app haven't saved its time. */
export const mayBeRunning = (sentAt?: number): sentAt is number =>
  sentAt !== undefined && remainingMs(sentAt) > 0;

/** Resolves when the backend no longer works on a request. */
export function whenOver(sentAt: number): Promise<void> {
  return new Promise((resolve) => {
    function end() {
      clearTimeout(timer);
      changes.remove();
      resolve();
    }
    const timer = setTimeout(end, remainingMs(sentAt));
    // Timers stand still while the phone sleeps. `onReturn` would miss the return of a user who had already left the app
    // when the wait began.
    const changes = AppState.addEventListener('change', () => mayBeRunning(sentAt) || end());
  });
}
