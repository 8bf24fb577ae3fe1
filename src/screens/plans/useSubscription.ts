import { useState } from 'react';
import { graphQLFetcher } from '../../api/graphQLFetcher';
import { ProcessFlow, SubscriptionType } from '../../constants/enums';
import { getPlanByFeature } from '../../constants/freeTrial';
import { renewUser } from '../../domains/user/renewUser';
import { useMoneyMovement } from '../../domains/wallet/useMoneyMovement';
import { useLater } from '../../hooks/useLater';
import { createStripeSubscription } from '../../operations/shared';
import { services } from '../../services/services';
import { stores } from '../../stores/stores';
import { planId, planOf } from './planOf';

const FAILED = 'Something went wrong, Please try again later';

interface Subscribed {
  plan?: SubscriptionType;
  paymentMethodId?: string;
}

/** What the service is told of a new subscription. */
export function subscriptionInput({ plan, paymentMethodId }: Subscribed) {
  const { flow, feature } = stores.global;
  const isBasic = plan === SubscriptionType.BASIC;
  return {
    paymentMethodId,
    balanceCheckOverride: true,
    availBrella: isBasic ? false : flow === ProcessFlow.BRELLA || undefined,
    ...(flow === ProcessFlow.FREE_TRIAL
      ? { freeTrial: true, subscriptionPlan: getPlanByFeature(feature ?? undefined) }
      : { subscriptionPlan: plan, microVarn: isBasic }),
  };
}

const recorded = () => stores.user.detail?.subscriptionPlan;

/** Subscribes, once however often it is asked, and shows how that ended. */
export function useSubscription(choice: Subscribed) {
  const { move, isMoving, notice } = useMoneyMovement();
  const { later } = useLater();
  const [problem, setProblem] = useState<string>();

  const succeed = () =>
    later(() =>
      services.nav.push('Loose', { screen: 'Feedbacks', params: { screen: 'SubscriptionSuccess' } }),
    );

  async function subscribe() {
    const input = subscriptionInput(choice);
    // A token that is refused here is a failure like others: nobody is signed out over their terms.
    const send = () =>
      graphQLFetcher(createStripeSubscription, { token: stores.session.idToken, variables: { input } });
    const outcome = await move({ lock: 'none', send });
    if (outcome.kind === 'notSent') return;
    const hasPlan = () => planId(recorded()) === input.subscriptionPlan;
    // The record was read anew: it knows more than the notice.
    if (outcome.kind === 'unknown') return hasPlan() ? succeed() : undefined;

    const { success, message } = (outcome.kind === 'done' && outcome.data.createStripeSubscription) || {};
    if (success) return succeed();
    if (!message?.includes('Subscription already created')) return setProblem(message || FAILED);
    if (!(await renewUser())) return setProblem(FAILED);
    if (hasPlan()) return succeed();
    setProblem(`You already have the ${planOf(recorded())?.name ?? recorded()} plan. Nothing was changed.`);
  }

  return { subscribe, isMoving, notice, problem, dismissProblem: () => setProblem(undefined) };
}
