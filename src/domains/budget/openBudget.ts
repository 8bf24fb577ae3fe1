import { ProcessFlow } from '../../constants/enums';
import type { UserDetail } from '../../operations/user';
import { services } from '../../services/services';
import { stores } from '../../stores/stores';
import { isQualifiedSubscriber } from '../../stores/subscription';

interface Start {
  nav: Pick<typeof services.nav, 'push'>;
  user?: Partial<UserDetail> | null;
  global: Pick<typeof stores.global, 'setFlow'>;
  /** Until the banks have loaded, the user record shows whether there is one. */
  noOfUserInstitutions?: number;
}

/** Opens the budget without its intro. The user first has to link a bank, and then to set up the budget. */
export function gotoPfm({ nav, user, global, noOfUserInstitutions }: Start): void {
  const flow = ProcessFlow.NEW_PFM;
  if (!(noOfUserInstitutions ?? user?.checkingAccountsLinked)) {
    nav.push('PostAuth', { screen: 'LinkBankAccount', params: { flow } });
  } else if (user?.pfmDetails?.isOnboarded) {
    nav.push('PostAuth', { screen: 'PfmHome' });
  } else {
    global.setFlow(flow);
    nav.push('PostAuth', { screen: 'PFMOnboarding' });
  }
}

/** Opens the budget without its intro. */
export function enterBudget(noOfUserInstitutions?: number): void {
  const { nav } = services;
  const { user, global } = stores;
  const isSubscribed = isQualifiedSubscriber(user.detail);
  if (user.detail?.pfmDetails?.isOnboarded && isSubscribed) nav.push('PostAuth', { screen: 'PfmHome' });
  else gotoPfm({ nav, user: user.detail, global, noOfUserInstitutions });
}

/** Opens the budget from Home, with its intro until the backend has recorded that the user has seen it. */
export function openBudget(noOfUserInstitutions?: number): void {
  if (stores.user.detail?.carouselsExplored?.pfm) enterBudget(noOfUserInstitutions);
  else services.nav.push('PostAuth', { screen: 'PFMCarousel' });
}
