import { addEventListener, getInitialURL, openSettings, openURL } from 'expo-linking';
import { isSecondTap } from './isSecondTap';
import { ownLinks } from './ownLinks';
import { sendIntent } from './sendIntent';

/** The system's link service. */
export const links = {
  async open(url: string): Promise<void> {
    if (!ownLinks.open(url) && !isSecondTap(url)) await openURL(url);
  },
  initial: (): Promise<string | null> => getInitialURL(),
  onLink(listener: (url: string) => void): () => void {
    const subscription = addEventListener('url', ({ url }) => listener(url));
    const stop = ownLinks.onLink(listener);
    return () => {
      subscription.remove();
      stop();
    };
  },
  /** The app's own page of the system settings. */
  openAppSettings: (): Promise<void> => openSettings(),
  /** One page of Android's settings. */
  openAndroidSettings: (action: string): Promise<void> => sendIntent(action),
};
