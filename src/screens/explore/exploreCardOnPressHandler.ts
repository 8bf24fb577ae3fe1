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

/** What the cards need besides the user's record in the store. */
export interface CardContext {
  doshJWTToken: string;
  noOfUserInstitutions?: number;
  /** The error message of the request for the credit score. */
  creditError?: string;
  /** The backend's reason for refusing the data of identity protection. */
  protectionError?: string;
}

const open = (...[page]: [Parameters<typeof services.nav.push<'PostAuth'>>[1]]) =>
  services.nav.push('PostAuth', page);
const openFeedback = (params: { screen: 'Error'; errorMessage: string } | { screen: 'WaitListState' }) =>
  services.nav.push('Loose', { screen: 'Feedbacks', params });

const cards: Record<string, (context: CardContext) => void> = {
  'explore-kivo-protect'({ protectionError }) {
    if (!isExplored('idp')) return open({ screen: 'ProtectDataCarousel' });
    if (protectionError) return openFeedback({ screen: 'Error', errorMessage: protectionError });
    if (!isEntitled()) return openFeedback({ screen: 'Error', errorMessage: NO_PLAN });
    report('clicked', '(KA) Clicked Protect on Explore Screen');
    open({ screen: 'IDInsurance' });
  },
  'explore-kivo-credit-report'({ creditError = '' }) {
    clicked('(KA) Clicked Credit Report on Explore Screen');
    const refusal = refusalKind(creditError);
    if (refusal === 'planTooLow' || refusal === 'unpaidDues')
      return openFeedback({ screen: 'Error', errorMessage: creditError });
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
    else if (userLoanStatus === LoanStatus.QUALIFIED_UNSUBSCRIBED) openFeedback({ screen: 'WaitListState' });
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

/**
 * Opens the card's feature, its intro at the first visit, or the reason why it isn't available. Unknown cards do
 * nothing.
 */
export function exploreCardOnPressHandler(cardId: string, context: CardContext): void {
  lookUp(cards, cardId)?.(context);
}
