import { LoanStatus } from '../../constants/enums';
import { enterBudget } from '../../domains/budget/openBudget';
import { isEntitled, NO_PLAN } from '../../domains/plans/isEntitled';
import { refusalKind } from '../../domains/plans/refusalKind';
import { isExplored } from '../../domains/user/isExplored';
import { openRewards } from '../../platform/rewardsView';
import { services } from '../../services/services';
import { stores } from '../../stores/stores';
import { isQualifiedSubscriber } from '../../stores/subscription';
import { clicked, report } from '../../telemetry/events';
import { lookUp } from '../../utils/records';

/** What the cards need to know besides the person's record. */
export interface Known {
  doshJWTToken: string;
  noOfUserInstitutions?: number;
  /** Why the credit score, or what is protected, couldn't be had. */
  creditError?: string;
  protectionError?: string;
}

/** Some events of the cards have no label. */
const open = (...[page]: [Parameters<typeof services.nav.push<'PostAuth'>>[1]]) =>
  services.nav.push('PostAuth', page);
const explain = (params: { screen: 'Error'; errorMessage: string } | { screen: 'WaitListState' }) =>
  services.nav.push('Loose', { screen: 'Feedbacks', params });

const cards: Record<string, (known: Known) => void> = {
  'explore-kivo-protect'({ protectionError }) {
    if (!isExplored('idp')) return open({ screen: 'ProtectDataCarousel' });
    if (protectionError) return explain({ screen: 'Error', errorMessage: protectionError });
    if (!isEntitled()) return explain({ screen: 'Error', errorMessage: NO_PLAN });
    report('clicked', '(KA) Clicked Protect on Explore Screen');
    open({ screen: 'IDInsurance' });
  },
  'explore-kivo-credit-report'({ creditError = '' }) {
    clicked('(KA) Clicked Credit Report on Explore Screen');
    const refusal = refusalKind(creditError);
    if (refusal === 'planTooLow' || refusal === 'unpaidDues')
      return explain({ screen: 'Error', errorMessage: creditError });
    if (!isExplored('creditMonitoring')) return open({ screen: 'MonitorCashCarousel' });
    report('clicked', '(KA) Clicked Credit Report on Explore Screen');
    open({ screen: 'MonitorCredit' });
  },
  'explore-kivo-budget'({ noOfUserInstitutions }) {
    if (!isExplored('pfm')) return open({ screen: 'PFMCarousel' });
    report('clicked', '(KA) Clicked Budget on Explore Screen');
    enterBudget(noOfUserInstitutions);
  },
  'explore-kivo-insurance'() {
    report('clicked', '(KA) Clicked Auto Insurance on Explore Screen', undefined, { iterable: true });
    open({ screen: 'CarInsurance', params: { flowName: 'Explore' } });
  },
  'explore-kivo-review'() {
    clicked('(KA) Clicked Review Campaign card on Explore screen');
    open({ screen: 'ReviewAndWin' });
  },
  'explore-kivo-wallet'() {
    clicked('(KA) Clicked brella on Explore');
    const { userLoanStatus, unlockedLoanAmount } = stores.user.detail ?? {};
    const isSubscribed = isQualifiedSubscriber(stores.user.detail);
    const hasAmount = unlockedLoanAmount !== null && unlockedLoanAmount !== undefined;
    if (isSubscribed && hasAmount) open({ screen: 'Transactions' });
    else if (isSubscribed || userLoanStatus === LoanStatus.WAITLISTED) open({ screen: 'CheatSheet' });
    else if (userLoanStatus === LoanStatus.QUALIFIED_UNSUBSCRIBED) explain({ screen: 'WaitListState' });
  },
  'explore-kivo-tax'() {
    report('clicked', '(KA) Clicked Tax on Explore Screen');
    open({ screen: isExplored('tax') ? 'TaxLanding' : 'TaxCarousel' });
  },
  'explore-kivo-cashbacks'({ doshJWTToken }) {
    report('clicked', '(KA) Clicked Cashbacks on Explore Screen');
    if (!isExplored('cashback')) return open({ screen: 'CashBackCarousel' });
    openRewards(doshJWTToken);
  },
};

/** Where a card leads: to the intro of its feature, to what stands in the way, or in. One we don't know does nothing. */
export function exploreCardOnPressHandler(cardId: string, known: Known): void {
  lookUp(cards, cardId)?.(known);
}
