import { type Context, caller, type Input } from '../../context';
import { metaInfo } from '../../metaInfo';
import { Refusal } from '../../refusal';
import { notify } from '../inbox/inbox';

interface Choice {
  subscriptionPlan: string;
  freeTrial: boolean;
  microVarn: boolean;
}

/** The same day some months later, or the last one of a shorter month. */
function monthsAfter(start: Date, months: number): Date {
  const date = new Date(start);
  date.setUTCMonth(date.getUTCMonth() + months);
  if (date.getUTCDate() !== start.getUTCDate()) date.setUTCDate(0);
  return date;
}

function nextPayment(start: Date, now: number): Date {
  let months = 1;
  while (monthsAfter(start, months).getTime() <= now) months += 1;
  return monthsAfter(start, months);
}

function choose(plan: string | undefined, context: Context) {
  const { detail } = caller(context);
  const found = metaInfo(context.world.now()).subscriptionPlans.find(({ id }) => id === plan);
  if (!found) throw new Refusal('Please choose one of our plans.');
  Object.assign(detail, { subscriptionPlan: found.id, subscriptionFees: found.amount.toFixed(2) });
  return found;
}

export const plans = {
  manageSubscription(_: unknown, context: Context) {
    const { detail, subscribedAt } = caller(context);
    const { subscriptionPlan, subscriptionFees } = detail;
    if (!subscriptionPlan) return { subscription: { status: 'INACTIVE' } };
    const start = new Date(subscribedAt ?? String(detail.signupDate));
    const subscription = {
      ...{ status: 'ACTIVE', subscriptionFees, startDate: start.toISOString() },
      // Nothing is ever due for a free plan.
      ...(Number(subscriptionFees) > 0 && {
        nextPaymentDate: nextPayment(start, context.world.now()).toISOString(),
      }),
    };
    return { subscription, subscriptionFees };
  },
  createStripeSubscription({ input }: Input<Choice>, context: Context) {
    const person = caller(context);
    const { detail } = person;
    if (detail.subscriptionPlan) return { success: false, message: 'Subscription already created' };
    const { name } = choose(input?.microVarn ? 'basic' : input?.subscriptionPlan, context);
    const now = context.world.now();
    person.subscribedAt = new Date(now).toISOString();
    Object.assign(detail, { userLoanStatus: 3, userAccountStatus: 'subscribed' });
    // The first month is free: the first payment falls on its end.
    if (input?.freeTrial)
      Object.assign(detail, {
        freeTrialAvailed: true,
        freeTrialEndDate: monthsAfter(new Date(now), 1).toISOString(),
      });
    notify(person, now, {
      title: `Welcome to Kivo ${name}`,
      body: 'See what your plan includes.',
      url: 'kivo://subscription',
    });
    return { success: true };
  },
  changeSubscription({ input }: Input<Choice>, context: Context) {
    if (!caller(context).detail.subscriptionPlan) throw new Refusal('There is no plan to change yet.');
    choose(input?.subscriptionPlan, context);
    return { success: true };
  },
};
