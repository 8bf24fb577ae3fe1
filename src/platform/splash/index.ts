import { hide, preventAutoHideAsync } from 'expo-splash-screen';

/** The launch splash covers the app from the tap on its icon until the first screen stands. */
export const splash = {
  keep: (): void => void preventAutoHideAsync().catch(() => undefined),
  hide: (): void => hide(),
};
