import { showAlert } from '../alert';
import { tell } from '../outside/tell';

/** The cashback partner's own view, which comes with the partner's kit. */
export async function openRewardsView(token?: string): Promise<void> {
  // Whoever has the token can open the view as this person: nobody is told more than that there is one.
  tell('rewardsView', 'open', { hasToken: !!token });
  await showAlert('Cash back', 'The partner’s rewards view is not included in this build.');
}
