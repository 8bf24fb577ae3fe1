import { isSecondTap } from '../links/isSecondTap';

/** Shows an address without leaving the app. Nobody waits for it. */
export function openInAppBrowser(url: string): void {
  if (!isSecondTap(url)) window.open(url, '_blank', 'noopener');
}
