import { openBrowserAsync } from 'expo-web-browser';
import { isSecondTap } from '../links/isSecondTap';

/** On Android the page stays in the list of recent apps, so that the user can return to it. */
export function openInAppBrowser(url: string): void {
  if (isSecondTap(url)) return;
  openBrowserAsync(url, { showInRecents: true }).catch(() => undefined);
}
