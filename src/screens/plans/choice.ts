import { LoanStatus, ProcessFlow, SubscriptionType } from '../../constants/enums';
import type { SubscriptionPlan } from '../../stores/meta';
import { isSubscriber } from '../../stores/subscription';
import { inDollars } from '../../utils/money';
import { planId } from './planOf';
import type { Standing, User } from './standing';

const { BASIC, PLUS, PRO } = SubscriptionType;
const { QUALIFIED_UNSUBSCRIBED, QUALIFIED_SUBSCRIBED, KIVO_WAITLISTED } = LoanStatus;

/** Whoever opens the page may know more than the record. */
export interface ChoosePlanParams {
  /** Part of the sign-up. */
  isOnboarding: boolean;
  loanStatus: number;
  /** The button changes the plan that the person has. */
  isUpgrade: boolean;
}

export const feeText = ({ amount, frequency }: SubscriptionPlan): string =>
  Number(amount) ? `${inDollars(amount)}/${frequency.replace('month', 'mo')}` : 'Free';

/** As analytics knows it, with two blanks. */
export const planLabel = (plan: SubscriptionPlan): string => `${plan.name}  ${feeText(plan)}`;

/** The plans that the person can take. Nobody goes back to the free one here. */
export function offeredPlans(
  all: readonly SubscriptionPlan[],
  user: User,
  flow: ProcessFlow | null,
): readonly SubscriptionPlan[] {
  if (flow === ProcessFlow.UPGRADE_TO_BRELLA_FROM_BRELLA_WAITLIST) return all.slice(1);
  return user?.subscriptionPlan === BASIC ? all.filter(({ id }) => id !== BASIC) : all;
}

export interface Chooser {
  user: User;
  standing: Standing;
  params: Partial<ChoosePlanParams>;
}

/** The person qualifies, or may, but won't get the cash advance with a plan. */
export const isNotEnabled = ({ user, standing, params }: Chooser): boolean =>
  !standing.isWaitListUpgrade &&
  [params.loanStatus, user?.userLoanStatus].some(
    (status) => status === KIVO_WAITLISTED || status === QUALIFIED_UNSUBSCRIBED,
  );

export const isWaitlisted = ({ standing, params }: Chooser): boolean =>
  standing.isWaitlisted || params.loanStatus === LoanStatus.WAITLISTED;

export const isQualified = (user: User): boolean =>
  user?.userLoanStatus === QUALIFIED_UNSUBSCRIBED || user?.userLoanStatus === QUALIFIED_SUBSCRIBED;

/** The place of the plan that suits the person best. */
export function preselected(count: number, chooser: Chooser): number {
  const { standing, params } = chooser;
  if (standing.unlocked >= 100) return count - 1;
  if (standing.isWaitlisted || (params.isOnboarding && isNotEnabled(chooser))) return 0;
  return Math.max(0, count - 2);
}

/** On Plus, and may have more of the advance than that plan gives. */
const isAbovePlus = ({ user, standing }: Chooser): boolean =>
  standing.isWaitListUpgrade && user?.subscriptionPlan === PLUS && standing.unlocked > 50;

export function buttonLabel(plan: SubscriptionPlan, chooser: Chooser): string {
  if (isAbovePlus(chooser)) return plan.id === PLUS ? 'Continue' : `Subscribe for ${feeText(plan)}`;
  return `${chooser.params.isUpgrade ? 'Upgrade to' : 'Subscribe for'}  ${feeText(plan)}`;
}

/** For a paid plan. It ends on the website, not with the choice of the free one. */
function isPaying(user: User): boolean {
  const plan = planId(user?.subscriptionPlan);
  return isSubscriber(user) && !!plan && plan !== BASIC;
}

/** What the button does: "notice" tells first what the person won't get, "present" shows the plan that stays. */
export type Step = 'planDetails' | 'higherPlan' | 'upgrade' | 'subscribe' | 'notice' | 'present';

export function stepFor(plan: string, chooser: Chooser): Step {
  const { user, standing, params } = chooser;
  if (plan === BASIC && isPaying(user)) return 'present';
  if (isAbovePlus(chooser) && plan === PLUS) return 'planDetails';
  if (isAbovePlus(chooser) && plan === PRO) return 'higherPlan';
  const mayHave =
    plan === BASIC || (plan === PLUS && isQualified(user)) || (plan === PRO && standing.unlocked > 0);
  if (!mayHave) return 'notice';
  return params.isUpgrade ? 'upgrade' : 'subscribe';
}
