import { type Context, type Input, open } from '../../context';
import { isOnTrial, type Open } from '../../money/open';
import { nextPlanFee, takePlanFees } from '../../money/planFees';
import { Refusal } from '../../refusal';
import { monthsAfter } from '../../time';
import { startAdvance } from '../advance/startAdvance';
import { notify } from '../inbox/inbox';
import { metaInfo } from './metaInfo';

interface Choice {
  subscriptionPlan: string;
  paymentMethodId: string;
  availBrella: boolean;
  freeTrial: boolean;
  microVarn: boolean;
}

const [BLOCKED, WAITLISTED, SUBSCRIBED] = [0, 1, 3];

function planOf(id: string | undefined, now: number) {
  const found = metaInfo(now).subscriptionPlans.find((plan) => plan.id === id);
  if (!found) throw new Refusal('Please choose one of our plans.');
  return found;
}

/** Subscribing doesn't change the status of users who don't qualify for the cash advance. */
function applyPlan(
  { person, detail }: Open,
  { id, amount }: ReturnType<typeof planOf>,
  availBrella?: boolean,
) {
  // Blocked and deleted users can still be signed in on another phone. A new status would let them in again.
  if (detail.userLoanStatus === BLOCKED) throw new Refusal('This account is closed.');
  Object.assign(detail, { subscriptionPlan: id, subscriptionFees: amount.toFixed(2) });
  if (detail.userLoanStatus !== WAITLISTED) detail.userLoanStatus = SUBSCRIBED;
  if (availBrella !== undefined) person.isWithoutAdvance = !availBrella;
}

/** The first fee is due now, or after the free month of a trial. */
function startFees(state: Open, account: string | undefined, isTrial = false) {
  state.person.subscribedAt = new Date(state.now).toISOString();
  state.person.fees = { account, months: isTrial ? 1 : 0 };
}

export const plans = {
  manageSubscription(_: unknown, context: Context) {
    const state = open(context);
    const { subscriptionPlan, subscriptionFees } = state.detail;
    if (!subscriptionPlan) return { subscription: { status: 'INACTIVE' } };
    const fee = nextPlanFee(state);
    const subscription = {
      status: 'ACTIVE',
      subscriptionFees,
      startDate: state.person.subscribedAt,
      ...(fee && { nextPaymentDate: new Date(fee.at).toISOString() }),
    };
    return { subscription, subscriptionFees };
  },
  createStripeSubscription({ input }: Input<Choice>, context: Context) {
    const state = open(context);
    const { person, detail, wallet, now } = state;
    // Users of the free plan can subscribe to a paid one.
    if (Number(detail.subscriptionFees)) return { success: false, message: 'Subscription already created' };
    const { paymentMethodId, availBrella = false, freeTrial, microVarn } = input ?? {};
    const plan = planOf(microVarn ? 'basic' : input?.subscriptionPlan, now);
    const card = wallet.cards.find(({ id }) => id === paymentMethodId);
    if (plan.amount && !card)
      return { success: false, message: 'Please add the debit card that pays your plan.' };
    // The advance may not be available to this user yet. The plan starts without it then.
    applyPlan(state, plan, availBrella && !!person.offers?.isAdvanceOpen);
    detail.userAccountStatus = 'subscribed';
    startFees(state, card?.accountId, freeTrial);
    // The first month is free, so the first fee is due when it ends.
    if (freeTrial)
      Object.assign(detail, {
        freeTrialAvailed: true,
        freeTrialEndDate: monthsAfter(new Date(now), 1).toISOString(),
      });
    takePlanFees(state);
    notify(person, now, {
      title: `Welcome to Kivo ${plan.name}`,
      body: 'See what your plan includes.',
      url: 'kivo://subscription',
    });
    startAdvance(state);
    return { success: true };
  },
  /**
   * The new price applies from the next fee on. Users who come from the free plan have no next fee, so their first one
   * is due now.
   */
  changeSubscription({ input }: Input<Choice>, context: Context) {
    const state = open(context);
    const { detail, wallet, now } = state;
    if (!detail.subscriptionPlan) throw new Refusal('There is no plan to change yet.');
    const plan = planOf(input?.subscriptionPlan, now);
    const isFirstPaid = !!plan.amount && !Number(detail.subscriptionFees) && !isOnTrial(state);
    applyPlan(state, plan, input?.availBrella);
    if (isFirstPaid) startFees(state, wallet.primary?.id);
    takePlanFees(state);
    startAdvance(state);
    return { success: true };
  },
};
