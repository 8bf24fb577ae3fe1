import type { ScreenOf } from '../constants/routes';
import { stores } from '../stores/stores';
import { services } from './services';

/** Where finished flows end: the tabs, opened anew. Whoever isn't signed in has none, and returns to the first page. */
export function goHome(): void {
  const { nav } = services;
  if (stores.session.isAuthenticated) nav.push('App');
  else {
    // Out of the page's own stack, then out of the root's.
    nav.popToTop();
    nav.popToTop();
  }
}

/** Ends a flow on another page: the way back from there is home. */
export function openOverHome(screen: ScreenOf<'PostAuth'>): void {
  goHome();
  services.nav.push('PostAuth', { screen });
}

/** Home once a lock has been passed: there the start-up may want another page in place of the tabs. */
export function navigateToHomeScreen(next?: 'KycSuccess' | 'Username'): void {
  if (next) services.nav.restart('Loose', { screen: next });
  else services.nav.restart('App');
}
