import { useEffect, useState } from 'react';
import type { SubscriptionType } from '../../constants/enums';
import { useUserData } from '../../domains/user/useUserData';
import { useParams } from '../../hooks/useParams';
import { requestMetaInfo } from '../../services/requestMetaInfo';
import { stores } from '../../stores/stores';
import { useObserved } from '../../stores/useObserved';
import { clicked, opened } from '../../telemetry/events';
import {
  type ChoosePlanParams,
  type Chooser,
  isQualified,
  offeredPlans,
  planLabel,
  preselected,
} from './choice';
import { standingOf } from './standing';

declare module '../../constants/routes' {
  interface ScreenParams {
    ChoosePlan: ChoosePlanParams;
  }
}

const readFlow = () => stores.global.flow;
const readPlans = () => stores.meta.data?.subscriptionPlans;

async function loadPlans(): Promise<boolean> {
  const info = (await requestMetaInfo())?.data;
  if (info?.fetchedAt) stores.meta.set(info);
  return !!info?.subscriptionPlans?.length;
}

/** The plans that the person can take, and the one that is chosen: the one that suits best, until another is. */
export function useSelectedPlan() {
  const params = useParams<'ChoosePlan'>();
  const { data: user, isLoading, reload, ...record } = useUserData();
  const flow = useObserved(readFlow);
  const all = useObserved(readPlans) ?? [];
  const plans = offeredPlans(all, user, flow);
  const chooser: Chooser = { user, standing: standingOf(user, flow), params };
  const [chosen, setChosen] = useState<number>();
  const place = Math.min(chosen ?? preselected(plans.length, chooser), plans.length - 1);

  const hasFailed = (record.hasFailed && !user?.userId) || (!isLoading && !plans.length);
  const isReady = !isLoading && !hasFailed;

  const flowName = params.isOnboarding ? 'Onboarding Flow' : '';
  const report = (action: `(KA) ${string}`) => clicked(action, { flowName });

  function choose(next: number) {
    const { id, amount } = plans[next]!;
    setChosen(next);
    // The terms subscribe to what stands there.
    stores.session.setSelectedSubscription(id as SubscriptionType, String(amount));
  }

  useEffect(() => {
    const { unlockedLoanAmount: unlockedAmount } = user ?? {};
    const subscriptionPlan = plans[place] && planLabel(plans[place]);
    const qualified = isQualified(user);
    opened('(KA) Opened Subscription screen', { flowName, subscriptionPlan, qualified, unlockedAmount });
  }, []);
  useEffect(() => {
    if (!isReady) return;
    const suitable = preselected(plans.length, chooser);
    choose(suitable);
    opened(`(KA) Auto-Selected ${planLabel(plans[suitable]!)} on Available Plans`, { flowName });
  }, [isReady, plans.length]);

  return {
    chooser,
    flow,
    plans,
    place,
    plan: plans[place],
    isLoading,
    hasFailed,
    reload: async () => (await Promise.all([reload(), all.length > 0 || loadPlans()])).every(Boolean),
    report,
    select(next: number) {
      if (next === place || !plans[next]) return;
      choose(next);
      report(`(KA) Selected ${planLabel(plans[next])} on Toggle Button Available Plans`);
    },
  };
}

export type SelectedPlan = ReturnType<typeof useSelectedPlan>;
