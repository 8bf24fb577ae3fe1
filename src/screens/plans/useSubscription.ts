import { useState } from 'react';
import { dataOf } from '../../api/dataOf';
import { graphQLFetcher } from '../../api/graphQLFetcher';
import { useResult } from '../../components/toast/useResult';
import { ProcessFlow, SubscriptionType } from '../../constants/enums';
import { getPlanByFeature } from '../../constants/freeTrial';
import { planId, planOf } from '../../domains/plans/planOf';
import { useOutcome } from '../../domains/plans/useOutcome';
import { renewUser } from '../../domains/user/renewUser';
import { isChecked } from '../../domains/wallet/moveMoney';
import { useMoneyMovement } from '../../domains/wallet/useMoneyMovement';
import { createStripeSubscription } from '../../operations/plans';
import { stores } from '../../stores/stores';

const UNKNOWN = { kind: 'unknown' } as const;
const FAILED = 'Something went wrong, Please try again later';

interface Subscribed {
  plan?: SubscriptionType;
  paymentMethodId?: string;
  /** What the user set out to do: a trial, for example, is free. */
  flow: ProcessFlow | null;
  feature: string | null;
}

function subscriptionInput({ plan, paymentMethodId, flow, feature }: Subscribed) {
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

const recordedPlan = () => stores.user.detail?.subscriptionPlan;

/** Subscribes to a plan and shows the outcome. Pressing the button repeatedly sends one request. */
export function useSubscription(choice: Subscribed) {
  const { move, isMoving, notice } = useMoneyMovement();
  const showResult = useResult();
  const showOutcome = useOutcome();
  const [problem, setProblem] = useState<string>();

  const succeed = () => showOutcome({ isDone: true });
  const fail = (message: string) => showResult(() => setProblem(message), { type: 'error', message });

  async function subscribe() {
    const input = subscriptionInput(choice);
    // `useGraphQLFetch` would sign the user out if the backend refused the token. Here this is an error like others.
    async function send() {
      const { idToken: token } = stores.session;
      const response = await graphQLFetcher(createStripeSubscription, { token, variables: { input } });
      const { success, message } = dataOf(response)?.createStripeSubscription ?? {};
      // Neither accepted nor refused: the plan may have been paid.
      return dataOf(response) && success === undefined && !message ? UNKNOWN : response;
    }
    const outcome = await move({ lock: 'none', send });
    const hasPlan = () => planId(recordedPlan()) === input.subscriptionPlan;
    // If the outcome is unknown, the user's record was fetched again. It shows whether they have the plan.
    if (outcome.kind === 'unknown' || isChecked()) return hasPlan() ? succeed() : undefined;
    if (outcome.kind === 'notSent') return;

    const { success, message } = (outcome.kind === 'done' && outcome.data.createStripeSubscription) || {};
    if (success) return succeed();
    if (!message?.includes('Subscription already created')) return fail(message || FAILED);
    if (!(await renewUser())) return fail(FAILED);
    if (hasPlan()) return succeed();
    fail(`You already have the ${planOf(recordedPlan())?.name ?? recordedPlan()} plan. Nothing was changed.`);
  }

  return { subscribe, isMoving, notice, problem, dismissProblem: () => setProblem(undefined) };
}
