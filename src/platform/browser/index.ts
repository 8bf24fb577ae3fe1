import { openBrowserAsync } from 'expo-web-browser';
import { isSecondTap } from '../links/isSecondTap';

/** Shows an address without leaving the app. Nobody waits for it. On Android it stays open beside the app. */
export function openInAppBrowser(url: string): void {
  if (isSecondTap(url)) return;
  openBrowserAsync(url, { showInRecents: true }).catch(() => undefined);
}
