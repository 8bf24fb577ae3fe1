import { type Context, caller, type Input } from '../../context';
import { metaInfo } from '../../metaInfo';
import { Refusal } from '../../refusal';

interface Choice {
  subscriptionPlan: string;
  freeTrial: boolean;
  microVarn: boolean;
}

const MONTH = 30 * 24 * 3600 * 1000;

function choose(plan: string | undefined, context: Context) {
  const { detail } = caller(context);
  const found = metaInfo(context.world.now()).subscriptionPlans.find(({ id }) => id === plan);
  if (!found) throw new Refusal('Please choose one of our plans.');
  Object.assign(detail, { subscriptionPlan: found.id, subscriptionFees: found.amount.toFixed(2) });
  return detail;
}

export const plans = {
  manageSubscription(_: unknown, context: Context) {
    const { subscriptionPlan, subscriptionFees } = caller(context).detail;
    const nextPaymentDate = new Date(context.world.now() + MONTH).toISOString();
    const subscription = subscriptionPlan
      ? { status: 'ACTIVE', subscriptionFees, nextPaymentDate }
      : { status: 'INACTIVE' };
    return { subscription, subscriptionFees };
  },
  createStripeSubscription({ input }: Input<Choice>, context: Context) {
    if (caller(context).detail.subscriptionPlan)
      return { success: false, message: 'Subscription already created' };
    const detail = choose(input?.microVarn ? 'basic' : input?.subscriptionPlan, context);
    Object.assign(detail, { userLoanStatus: 3, userAccountStatus: 'subscribed' });
    if (input?.freeTrial) detail.freeTrialAvailed = true;
    return { success: true };
  },
  changeSubscription({ input }: Input<Choice>, context: Context) {
    if (!caller(context).detail.subscriptionPlan) throw new Refusal('There is no plan to change yet.');
    choose(input?.subscriptionPlan, context);
    return { success: true };
  },
};
