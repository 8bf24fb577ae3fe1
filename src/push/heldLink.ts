import { openLink } from '../services/openLink';
import { stores } from '../stores/stores';

/** Opens the link that was saved while the user had to sign in. Home handles links to cashback rewards itself. */
export function openHeldLink(): void {
  const { global, session, settings } = stores;
  const link = global.deepLink;
  if (!link || link.includes('cashback')) return;
  // Before the sign-in, the link may belong to another user. Opened now, it would be saved again as the new user's.
  if (!session.isAuthenticated) return;
  // Without a lock, the app shows the choice of locks, which would replace the link's screen.
  if (!settings.hasLock()) return;
  // Cleared first, because opening the link can save it again.
  global.setDeepLink(undefined);
  openLink(link);
}
