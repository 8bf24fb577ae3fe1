import { LoanStatus, ProcessFlow } from '../../constants/enums';
import { isExplored } from '../../domains/user/isExplored';
import { goHome } from '../../services/goHome';
import { services } from '../../services/services';
import { stores } from '../../stores/stores';

const { BLOCKED, WAITLISTED, QUALIFIED_UNSUBSCRIBED, QUALIFIED_SUBSCRIBED, KIVO_WAITLISTED } = LoanStatus;
const decisions = [
  BLOCKED,
  WAITLISTED,
  QUALIFIED_UNSUBSCRIBED,
  QUALIFIED_SUBSCRIBED,
  KIVO_WAITLISTED,
] as const;
type Decision = (typeof decisions)[number];

/** False for a status from the sign-up or one that the app doesn't know: no screen follows those. */
export const isDecision = (status?: number): status is Decision =>
  decisions.some((known) => known === status);

/** Opens the screen for a decision about the cash advance. It replaces the screen that has waited for the decision. */
export function openDecision(status: Decision) {
  const { nav } = services;
  const { flow } = stores.global;
  const { subscriptionChangeType, subscriptionChangeModalSeen } = stores.user.detail ?? {};
  const isUpgraded = subscriptionChangeType === 'upgrade' && !subscriptionChangeModalSeen;
  const isOnboarding = flow === ProcessFlow.NEW_BANK_ACCOUNT_ONBOARDING;
  const instead = (screen: 'ChoosePlan' | 'QualificationLanding' | 'CheatSheet' | 'CheatSheetCarousel') =>
    nav.instead('PostAuth', { screen });

  if (status === BLOCKED) return nav.instead('Loose', { screen: 'Feedbacks', params: { screen: 'Sorry' } });
  if (status === QUALIFIED_SUBSCRIBED) {
    if (flow === ProcessFlow.BRELLA_WITH_ULS_3) return instead('ChoosePlan');
    if (!isUpgraded) return goHome();
    // Home sets the same flow. Users who come from a link don't have it yet.
    stores.global.setFlow(ProcessFlow.UPGRADE_TO_BRELLA_FROM_BRELLA_WAITLIST);
    return instead('QualificationLanding');
  }
  if (isOnboarding) {
    const params = { isOnboarding, ...(status !== WAITLISTED && { loanStatus: status }) };
    return nav.restart('PostAuth', { screen: 'ChoosePlan', params });
  }
  if (status === WAITLISTED) return instead(isExplored('cheatSheet') ? 'CheatSheet' : 'CheatSheetCarousel');
  return instead(isUpgraded ? 'QualificationLanding' : 'ChoosePlan');
}
