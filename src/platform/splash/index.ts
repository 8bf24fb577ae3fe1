import { hide, preventAutoHideAsync } from 'expo-splash-screen';

/** The splash screen covers the app until its first screen is ready. */
export const splash = {
  keep: (): void => void preventAutoHideAsync().catch(() => undefined),
  hide: (): void => hide(),
};
