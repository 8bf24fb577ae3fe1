import { addEventListener, getInitialURL, openSettings, openURL } from 'expo-linking';
import { sendIntent } from './sendIntent';

/** The system's link service. */
export const links = {
  open: async (url: string): Promise<void> => void (await openURL(url)),
  initial: (): Promise<string | null> => getInitialURL(),
  onLink(listener: (url: string) => void): () => void {
    const subscription = addEventListener('url', ({ url }) => listener(url));
    return () => subscription.remove();
  },
  /** The app's own page of the system settings. */
  openAppSettings: (): Promise<void> => openSettings(),
  /** One page of Android's settings. */
  openAndroidSettings: (action: string): Promise<void> => sendIntent(action),
};
