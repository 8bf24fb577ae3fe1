import { config } from '../../config/config';
import { appLinks } from './appLinks';
import { isSecondTap } from './isSecondTap';

/**
 * Links to the app's own screens are handled by the app. Web pages open in a new tab, and all other links in other
 * apps.
 */
export const links = {
  async open(url: string): Promise<void> {
    if (appLinks.open(url) || isSecondTap(url)) return;
    if (url.startsWith('http')) window.open(url, '_blank', 'noopener');
    else location.assign(url);
  },
  /** The link from the parameter `link` in the page's address. Only in development and test builds. */
  initial: async (): Promise<string | null> =>
    config.isTestBuild ? new URLSearchParams(location.search).get('link') : null,
  onLink: appLinks.onLink,
  openAppSettings: async (): Promise<void> => alert('The app’s settings would open here.'),
  openAndroidSettings: async (_action: string): Promise<void> =>
    alert('The phone’s settings would open here.'),
};
