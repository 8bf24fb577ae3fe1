import { useEffect } from 'react';
import { AppState } from 'react-native';
import { showToast } from '../../components/toast/showToast';
import { useResult } from '../../components/toast/useResult';
import { useInFront } from '../../hooks/useInFront';
import { onConnectivity } from '../../platform/connectivity';
import { readMoneyState, readMoneyUserId } from '../../stores/readers';
import type { MoneyState } from '../../stores/session';
import { stores } from '../../stores/stores';
import { useObserved } from '../../stores/useObserved';
import {
  checkLastMovement,
  isBusy,
  isChecked,
  type MoneyOutcome,
  type Movement,
  moveMoney,
} from './moveMoney';

export const UNKNOWN =
  'We don’t know yet if your money was moved. Please check your balance and transactions before you try again.';

const CHANGED = 'Your balance has changed. Please check your transactions before you pay again.';

const CARD_OPEN = 'Your payment by card is still open. Go back to it, and finish or close it first.';

const notices: Partial<Record<MoneyState, string>> = {
  'paying by card': CARD_OPEN,
  unknown: UNKNOWN,
  checking: UNKNOWN,
  checked: UNKNOWN,
  changed: CHANGED,
};

/**
 * All screens that move money use this hook. They have to show `notice` in each of their states, also while they load:
 * when they close, it counts as read, and isn't shown again. With `keepsNotice` only the screen itself removes it: for a
 * sheet that can be removed while its screen stays open.
 */
export function useMoneyMovement({ keepsNotice = false } = {}) {
  const moneyState = useObserved(readMoneyState);
  const isInFront = useInFront();
  const showResult = useResult();

  useEffect(() => {
    const { session } = stores;
    // The listener is called at once, and again each time the connection changes.
    const stop = onConnectivity((isConnected) => {
      if (isConnected && readMoneyState() === 'unknown') void checkLastMovement();
    });
    return () => {
      stop();
      // The user has seen the notice on this screen, and the balance is correct again.
      if (isChecked() && !keepsNotice) session.setMoneyState(null);
    };
  }, []);

  const isRead = isChecked(moneyState) && isInFront;
  useEffect(() => {
    if (!isRead) return;
    // From now on the notice isn't repeated after a restart. While the user is in another app, nobody reads it, and the
    // phone may close this one.
    function markAsRead() {
      if (AppState.currentState === 'background') return;
      stores.preference.setUnfinished(readMoneyUserId(), { isMoneySent: false });
    }
    markAsRead();
    const changes = AppState.addEventListener('change', markAsRead);
    return () => changes.remove();
  }, [isRead]);

  async function move<T>(movement: Movement<T>): Promise<MoneyOutcome<T>> {
    const outcome = await moveMoney(movement);
    if (outcome.kind !== 'unknown') return outcome;
    // The screen itself shows `notice`. The toast is for users who have left it, and for those who return to it from
    // another screen with this hook: closing that one has removed the notice, and not every such screen shows it.
    const toast = {
      type: 'error',
      message: stores.session.moneyState === 'changed' ? CHANGED : UNKNOWN,
    } as const;
    showResult(() => readMoneyState() ?? showToast(toast), toast);
    return outcome;
  }

  return {
    move,
    /** A money movement is running, from this screen or another one: the button shows a spinner. */
    isMoving: isBusy(),
    /** Shown near the button: what it waits for, or that the outcome of the last movement is unknown. */
    notice: moneyState ? notices[moneyState] : undefined,
  };
}
