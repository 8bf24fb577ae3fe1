import { UNLOCK_TO_CONTINUE } from '../constants/messages';
import { showAlert } from '../platform/alert';
import { type LockedReason, setupBiometric } from './setupBiometric';

/** The flows that ask for the lock before money moves; the PIN page words itself for each. */
export type UnlockFor = 'withdrawal' | 'duesDetail' | 'sendMoney' | 'fundsRefund' | 'withdrawalGiftCard';

/** Whether the person proves who they are. Whoever dismisses the phone's lock may try again, or let it be. */
export async function unlock(moduleName: UnlockFor, onAgain?: () => void): Promise<boolean> {
  const reason = await new Promise<LockedReason | undefined>((resolve) => {
    const gate = { moduleName, onSuccess: () => resolve(undefined), onFailure: resolve };
    setupBiometric(gate).catch(() => resolve('dismissed'));
  });
  if (reason !== 'dismissed') return !reason;
  const isAgain = await showAlert('Authenticate', UNLOCK_TO_CONTINUE, 'Unlock', 'Cancel');
  if (!isAgain) return false;
  onAgain?.();
  return unlock(moduleName, onAgain);
}
