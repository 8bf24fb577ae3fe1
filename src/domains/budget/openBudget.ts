import { ProcessFlow } from '../../constants/enums';
import type { UserDetail } from '../../operations/shared';
import { services } from '../../services/services';
import { stores } from '../../stores/stores';
import { isQualifiedSubscriber } from '../../stores/subscription';

interface Start {
  nav: Pick<typeof services.nav, 'push'>;
  user?: Partial<UserDetail> | null;
  global: Pick<typeof stores.global, 'setFlow'>;
  /** While the banks load, or when they don't, the record tells whether there is one. */
  noOfUserInstitutions?: number;
}

/** The budget, for somebody who has seen its intro: a bank comes first, then its set-up. */
export function gotoPfm({ nav, user, global, noOfUserInstitutions }: Start): void {
  const flow = ProcessFlow.NEW_PFM;
  if (!(noOfUserInstitutions ?? user?.checkingAccountsLinked)) {
    global.setFlow(flow);
    nav.push('PostAuth', { screen: 'LinkBankAccount', params: { flow } });
  } else if (user?.pfmDetails?.isOnboarded) {
    nav.push('PostAuth', { screen: 'PfmHome' });
  } else {
    global.setFlow(flow);
    nav.push('PostAuth', { screen: 'PFMOnboarding' });
  }
}

/** The budget, for whoever has seen its intro. */
export function enterBudget(noOfUserInstitutions?: number): void {
  const { nav } = services;
  const { user, global } = stores;
  const isSubscribed = isQualifiedSubscriber(user.detail);
  if (user.detail?.pfmDetails?.isOnboarded && isSubscribed) nav.push('PostAuth', { screen: 'PfmHome' });
  else gotoPfm({ nav, user: user.detail, global, noOfUserInstitutions });
}

/** The way into the budget from Home: its intro, until the backend knows that it was seen. */
export function openBudget(noOfUserInstitutions?: number): void {
  if (stores.user.detail?.carouselsExplored?.pfm) enterBudget(noOfUserInstitutions);
  else services.nav.push('PostAuth', { screen: 'PFMCarousel' });
}
