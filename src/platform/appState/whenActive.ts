import { AppState } from 'react-native';

/** Resolves when the app is in front. Alerts and prompts that are requested before can get lost without a response. */
export const whenActive = (): Promise<void> =>
  new Promise((resolve) => {
    if (AppState.currentState === 'active') return resolve();
    const changes = AppState.addEventListener('change', (state) => {
      if (state !== 'active') return;
      changes.remove();
      resolve();
    });
  });
