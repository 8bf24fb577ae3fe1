import { showAlert } from '../alert';
import { tell } from '../outside/tell';

/** Opens the cash-back partner's own view, which comes with the partner's kit. Nobody waits for it. */
export function openRewards(token?: string): void {
  // Whoever has the token can open the view as this person: nobody is told more than that there is one.
  tell('rewardsView', 'open', { hasToken: !!token });
  showAlert('Cash back', 'The partner’s rewards view is not included in this build.').catch(() => undefined);
}
