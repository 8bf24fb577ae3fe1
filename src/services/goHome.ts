import type { ScreenOf } from '../constants/routes';
import { stores } from '../stores/stores';
import { services } from './services';

/** Ends a flow. Users who aren't signed in have no Home and return to the first screen. */
export function goHome(): void {
  const { nav } = services;
  if (stores.session.isAuthenticated) nav.push('App');
  else {
    // The first call closes the other screens of the current stack, the second one those of the root.
    nav.popToTop();
    nav.popToTop();
  }
}

/** Opens a screen directly over Home, so that the back button doesn't return to the finished flow. */
export function openOverHome(screen: ScreenOf<'PostAuth'>): void {
  goHome();
  services.nav.push('PostAuth', { screen });
}

/** Opens Home after the lock. Start-up can require another screen first. */
export function navigateToHomeScreen(next?: 'KycSuccess' | 'Username'): void {
  if (next) services.nav.restart('Loose', { screen: next });
  else services.nav.restart('App');
}
