import { stores } from '../stores/stores';
import { setupBiometric } from './setupBiometric';

/**
 * Before a new lock is set up, the user has to pass the current one. Resolves with true if they did, or if there is
 * none.
 */
export function askForCurrentLock(): Promise<boolean> {
  const { kivoPIN, kivoPINEnabled, biometricEnabled } = stores.settings;
  const hasPIN = kivoPINEnabled && kivoPIN !== '';
  if (!hasPIN && !biometricEnabled) return Promise.resolve(true);
  return new Promise((resolve) => {
    setupBiometric({
      skipRegistration: true,
      onSuccess: () => resolve(true),
      // Without a sensor the current lock can't be passed any more.
      onFailure: (reason) => resolve(reason === 'no sensor'),
    });
  });
}
