import { stores } from '../stores/stores';
import { setupBiometric } from './setupBiometric';

/** A lock that is on must be passed before another takes its place. True when there is none, or it was passed. */
export function askForPresentLock(): Promise<boolean> {
  const { kivoPIN, kivoPINEnabled, biometricEnabled } = stores.settings;
  const hasPIN = kivoPINEnabled && kivoPIN !== '';
  if (!hasPIN && !biometricEnabled) return Promise.resolve(true);
  return new Promise((resolve) => {
    setupBiometric({
      skipRegistration: true,
      onSuccess: () => resolve(true),
      // A phone that has lost its sensor can't ask any more.
      onFailure: (reason) => resolve(reason === 'no sensor'),
    });
  });
}
