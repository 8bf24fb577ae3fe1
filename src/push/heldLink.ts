import { openLink } from '../services/openLink';
import { stores } from '../stores/stores';

/** Opens the link that waited for the person to get in. Home opens the one for the cashback rewards itself. */
export function openHeldLink(): void {
  const { global, session, settings } = stores;
  const link = global.deepLink;
  if (!link || link.includes('cashback')) return;
  // It may be another person's than whoever is about to sign in: it would come back in as theirs.
  if (!session.isAuthenticated) return;
  // The choice of locks would take the place of its page.
  if (!settings.hasLock()) return;
  // Forgotten first: it comes back in as a new link.
  global.setDeepLink(undefined);
  openLink(link);
}
