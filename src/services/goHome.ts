import { services } from './services';

/** Where finished flows end: back to the first page, and the tabs on top. */
export function goHome(): void {
  const { nav } = services;
  nav.popToTop();
  nav.push('App');
}

/** From a page that may lie in a stack of its own: out of that, out of the root's, and the tabs in their place. */
export function navigateToHomeScreen(next?: 'KycSuccess' | 'Username'): void {
  const { nav } = services;
  nav.popToTop();
  nav.popToTop();
  if (next) nav.replace('Loose', { screen: next });
  else nav.replace('App');
}
