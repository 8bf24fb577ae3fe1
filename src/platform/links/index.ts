import { addEventListener, getInitialURL, openSettings, openURL } from 'expo-linking';
import { appLinks } from './appLinks';
import { isSecondTap } from './isSecondTap';
import { sendIntent } from './sendIntent';

// Registered when the module loads, because the user may open a link while the app is still starting.
addEventListener('url', ({ url }) => appLinks.deliver(url));

export const links = {
  async open(url: string): Promise<void> {
    if (!appLinks.open(url) && !isSecondTap(url)) await openURL(url);
  },
  initial: (): Promise<string | null> => getInitialURL(),
  onLink: appLinks.onLink,
  openAppSettings: (): Promise<void> => openSettings(),
  openAndroidSettings: (action: string): Promise<void> => sendIntent(action),
};
