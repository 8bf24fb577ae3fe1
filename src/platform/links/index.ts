import { addEventListener, clearInitialURL, getLinkingURL, openSettings, openURL } from 'expo-linking';
import { appLinks } from './appLinks';
import { isSecondTap } from './isSecondTap';
import { sendIntent } from './sendIntent';

// Registered when the module loads, because the user may open a link while the app is still starting.
addEventListener('url', ({ url }) => {
  // Otherwise `initial` would return this link too, and open it again.
  clearInitialURL();
  appLinks.deliver(url);
});

export const links = {
  async open(url: string): Promise<void> {
    if (!appLinks.open(url) && !isSecondTap(url)) await openURL(url);
  },
  /**
   * The link that started the app. Only the first call returns it, because Android can render the app anew in the same
   * process. `getInitialURL` would miss links that are opened after Android has ended the app in the background.
   */
  async initial(): Promise<string | null> {
    const url = getLinkingURL();
    clearInitialURL();
    return url;
  },
  onLink: appLinks.onLink,
  openAppSettings: (): Promise<void> => openSettings(),
  openAndroidSettings: (action: string): Promise<void> => sendIntent(action),
};
