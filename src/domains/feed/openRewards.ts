import { openRewardsView } from '../../platform/rewardsView';
import { stores } from '../../stores/stores';

/** The cash-back partner's own view. */
export const openRewards = (): void =>
  void openRewardsView(stores.session.doshJwtToken).catch(() => undefined);
