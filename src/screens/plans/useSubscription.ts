import { useState } from 'react';
import { graphQLFetcher } from '../../api/graphQLFetcher';
import { showToast } from '../../components/toast/showToast';
import { ProcessFlow, SubscriptionType } from '../../constants/enums';
import { getPlanByFeature } from '../../constants/freeTrial';
import { useOutcome } from '../../domains/plans/useOutcome';
import { renewUser } from '../../domains/user/renewUser';
import { useMoneyMovement } from '../../domains/wallet/useMoneyMovement';
import { useLater } from '../../hooks/useLater';
import { createStripeSubscription } from '../../operations/shared';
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
  const showOutcome = useOutcome();
  const [problem, setProblem] = useState<string>();

  const succeed = () => showOutcome({ isDone: true });
  /** On the page, or wherever the person has gone since. */
  function fail(message: string) {
    if (!later(() => setProblem(message))) showToast({ type: 'error', message });
  }

  async function subscribe() {
    const input = subscriptionInput(choice);
    // A token that is refused here is a failure like others: nobody is signed out over their terms.
    const send = () =>
      graphQLFetcher(createStripeSubscription, { token: stores.session.idToken, variables: { input } });
    const outcome = await move({ lock: 'none', send });
    const hasPlan = () => planId(recorded()) === input.subscriptionPlan;
    // After a doubt the record was read anew: it knows more than the notice.
    if (outcome.kind === 'unknown' || stores.session.moneyState === 'checked')
      return hasPlan() ? succeed() : undefined;
    if (outcome.kind === 'notSent') return;

    const { success, message } = (outcome.kind === 'done' && outcome.data.createStripeSubscription) || {};
    if (success) return succeed();
    if (!message?.includes('Subscription already created')) return fail(message || FAILED);
    if (!(await renewUser())) return fail(FAILED);
    if (hasPlan()) return succeed();
    fail(`You already have the ${planOf(recorded())?.name ?? recorded()} plan. Nothing was changed.`);
  }

  return { subscribe, isMoving, notice, problem, dismissProblem: () => setProblem(undefined) };
}
