import { addEventListener, getInitialURL, openSettings, openURL } from 'expo-linking';
import { isSecondTap } from './isSecondTap';
import { ownLinks } from './ownLinks';
import { sendIntent } from './sendIntent';

// From the first moment: somebody may follow a link while the app still starts.
addEventListener('url', ({ url }) => ownLinks.deliver(url));

/** The system's link service. */
export const links = {
  async open(url: string): Promise<void> {
    if (!ownLinks.open(url) && !isSecondTap(url)) await openURL(url);
  },
  initial: (): Promise<string | null> => getInitialURL(),
  onLink: ownLinks.onLink,
  /** The app's own page of the system settings. */
  openAppSettings: (): Promise<void> => openSettings(),
  /** One page of Android's settings. */
  openAndroidSettings: (action: string): Promise<void> => sendIntent(action),
};
