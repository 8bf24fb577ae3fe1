import { openBrowserAsync } from 'expo-web-browser';

/** Shows an address without leaving the app. Nobody waits for it. On Android it stays open beside the app. */
export function openInAppBrowser(url: string): void {
  openBrowserAsync(url, { showInRecents: true }).catch(() => undefined);
}
