import { UNLOCK_TO_CONTINUE } from '../constants/messages';
import { showAlert } from '../platform/alert';
import { type LockedReason, setupBiometric } from './setupBiometric';

/** The flows that need an unlock before money moves. The PIN screen shows a text for each. */
export type UnlockFor = 'withdrawal' | 'duesDetail' | 'sendMoney' | 'fundsRefund' | 'withdrawalGiftCard';

/**
 * Asks the user to unlock, and resolves with whether they did. After a dismissed biometric prompt they can try again.
 */
export async function unlock(moduleName: UnlockFor, onRetry?: () => void): Promise<boolean> {
  const reason = await new Promise<LockedReason | undefined>((resolve) => {
    const gate = { moduleName, onSuccess: () => resolve(undefined), onFailure: resolve };
    setupBiometric(gate).catch(() => resolve('dismissed'));
  });
  if (reason !== 'dismissed') return !reason;
  const isRetry = await showAlert('Authenticate', UNLOCK_TO_CONTINUE, 'Unlock', 'Cancel');
  if (!isRetry) return false;
  onRetry?.();
  return unlock(moduleName, onRetry);
}
