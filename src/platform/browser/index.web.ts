import { isSecondTap } from '../links/isSecondTap';

export function openInAppBrowser(url: string): void {
  if (!isSecondTap(url)) window.open(url, '_blank', 'noopener');
}
