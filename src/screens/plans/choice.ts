import { LoanStatus, ProcessFlow, SubscriptionType } from '../../constants/enums';
import { planId } from '../../domains/plans/planOf';
import type { SubscriptionPlan } from '../../stores/meta';
import { isSubscriber } from '../../stores/subscription';
import { inDollars } from '../../utils/money';
import type { AdvanceStatus, User } from './advanceStatus';

const { BASIC, PLUS, PRO } = SubscriptionType;
const { QUALIFIED_UNSUBSCRIBED, QUALIFIED_SUBSCRIBED, KIVO_WAITLISTED } = LoanStatus;

/** `loanStatus` can be newer than the one on the user's record. */
export interface ChoosePlanParams {
  /** The screen is part of the sign-up. */
  isOnboarding: boolean;
  loanStatus: number;
  /** The user has a plan and changes it. */
  isUpgrade: boolean;
}

export const feeText = ({ amount, frequency }: SubscriptionPlan): string =>
  Number(amount) ? [inDollars(amount), frequency?.replace('month', 'mo')].filter(Boolean).join('/') : 'Free';

/** The format that analytics uses, with two spaces. */
export const planLabel = (plan: SubscriptionPlan): string => `${plan.name}  ${feeText(plan)}`;

/** Leaves out the free plan for users who have it, and for those who can have the cash advance after the wait-list. */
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
  advance: AdvanceStatus;
  params: Partial<ChoosePlanParams>;
}

/** Whether the user won't get the cash advance with a plan, although they qualify or are on Kivo's wait-list. */
export const isNotEnabled = ({ user, advance, params }: Chooser): boolean =>
  !advance.isWaitListUpgrade &&
  [params.loanStatus, user?.userLoanStatus].some(
    (status) => status === KIVO_WAITLISTED || status === QUALIFIED_UNSUBSCRIBED,
  );

export const isWaitlisted = ({ advance, params }: Chooser): boolean =>
  advance.isWaitlisted || params.loanStatus === LoanStatus.WAITLISTED;

export const isQualified = (user: User): boolean =>
  user?.userLoanStatus === QUALIFIED_UNSUBSCRIBED || user?.userLoanStatus === QUALIFIED_SUBSCRIBED;

/** The index of the plan that suits the user best. */
export function preselected(count: number, chooser: Chooser): number {
  const { advance, params } = chooser;
  if (advance.unlocked >= 100) return count - 1;
  if (advance.isWaitlisted || (params.isOnboarding && isNotEnabled(chooser))) return 0;
  return Math.max(0, count - 2);
}

/** Whether the user has Plus, but qualifies for a higher cash advance than it includes. */
const isAbovePlus = ({ user, advance }: Chooser): boolean =>
  advance.isWaitListUpgrade && user?.subscriptionPlan === PLUS && advance.unlocked > 50;

export function buttonLabel(plan: SubscriptionPlan, chooser: Chooser): string {
  if (isAbovePlus(chooser)) return plan.id === PLUS ? 'Continue' : `Subscribe for ${feeText(plan)}`;
  return `${chooser.params.isUpgrade ? 'Upgrade to' : 'Subscribe for'}  ${feeText(plan)}`;
}

/** Whether the user pays for a plan. They can only cancel it on the website, not by choosing the free plan here. */
export function isPaying(user: User): boolean {
  const plan = planId(user?.subscriptionPlan);
  return isSubscriber(user) && !!plan && plan !== BASIC;
}

/**
 * What the button does. `notice` first tells the user what they won't get. `currentPlan` opens the plan that they have.
 */
export type Step = 'planDetails' | 'higherPlan' | 'upgrade' | 'subscribe' | 'notice' | 'currentPlan';

export function stepFor(plan: string, chooser: Chooser): Step {
  const { user, advance, params } = chooser;
  if (plan === BASIC && isPaying(user)) return 'currentPlan';
  if (isAbovePlus(chooser) && plan === PLUS) return 'planDetails';
  if (isAbovePlus(chooser) && plan === PRO) return 'higherPlan';
  const mayHave =
    plan === BASIC || (plan === PLUS && isQualified(user)) || (plan === PRO && advance.unlocked > 0);
  if (!mayHave) return 'notice';
  return params.isUpgrade ? 'upgrade' : 'subscribe';
}
