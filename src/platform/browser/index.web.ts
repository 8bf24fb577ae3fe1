/** Shows an address without leaving the app. Nobody waits for it. */
export function openInAppBrowser(url: string): void {
  window.open(url, '_blank', 'noopener');
}
