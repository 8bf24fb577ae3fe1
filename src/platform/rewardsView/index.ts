import { showAlert } from '../alert';
import { tell } from '../outside/tell';

/** The cashback partner's own view, which comes with the partner's kit. */
export async function openRewardsView(_token: string): Promise<void> {
  tell('rewardsView', 'open');
  await showAlert('Cash back', 'The partner’s rewards view is not included in this build.');
}
