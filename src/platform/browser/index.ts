import { openBrowserAsync } from 'expo-web-browser';

/** Shows an address without leaving the app. Nobody waits for it. */
export function openInAppBrowser(url: string): void {
  openBrowserAsync(url, { showInRecents: true, createTask: false }).catch(() => undefined);
}
