import { ProcessFlow } from '../../constants/enums';
import { services } from '../../services/services';
import { stores } from '../../stores/stores';
import { isQualifiedSubscriber } from '../../stores/subscription';
import { LAST_STEP } from './reviewStatementSteps';

/** Opens the screen that follows a saved page of the review. Returns false if that is the next page of the review. */
export function openScreenAfter(page: number): boolean {
  const { nav } = services;
  const { flow } = stores.global;
  if (page === 1 && flow === ProcessFlow.NEW_PFM) {
    nav.push('PostAuth', { screen: 'PFMOnboarding' });
    return true;
  }
  if (page === 1 && flow === ProcessFlow.PFM_FEED) {
    nav.push('App', { screen: 'FeedNavigator' });
    return true;
  }
  if (page < LAST_STEP) return false;
  const isSubscribed = isQualifiedSubscriber(stores.user.detail);
  if (flow === ProcessFlow.UNLINK_BANK_ACCOUNT && isSubscribed) {
    nav.popUntil(3);
    nav.push('PostAuth', { screen: 'UnlinkAccount', params: { currentStep: 3 } });
  } else nav.push('PostAuth', { screen: 'PuttingTogether' });
  return true;
}
