import { config } from '../../config/config';
import { isSecondTap } from './isSecondTap';
import { ownLinks } from './ownLinks';

/** The browser's link service: the app's own links come back in, pages open in a tab, the rest goes to other apps. */
export const links = {
  async open(url: string): Promise<void> {
    if (ownLinks.open(url) || isSecondTap(url)) return;
    if (url.startsWith('http')) window.open(url, '_blank', 'noopener');
    else location.assign(url);
  },
  /** The link that started the app: `?link=` in the address of development and test builds. */
  initial: async (): Promise<string | null> =>
    config.isTestBuild ? new URLSearchParams(location.search).get('link') : null,
  onLink: ownLinks.onLink,
  openAppSettings: async (): Promise<void> => alert('The app’s settings would open here.'),
  openAndroidSettings: async (_action: string): Promise<void> =>
    alert('The phone’s settings would open here.'),
};
