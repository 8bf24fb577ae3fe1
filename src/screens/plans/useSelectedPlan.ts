import { useEffect, useState } from 'react';
import type { SubscriptionType } from '../../constants/enums';
import { useUserData } from '../../domains/user/useUserData';
import { useParams } from '../../hooks/useParams';
import { requestMetaInfo } from '../../services/requestMetaInfo';
import { stores } from '../../stores/stores';
import { useObserved } from '../../stores/useObserved';
import { clicked, opened } from '../../telemetry/events';
import { advanceStatusOf } from './advanceStatus';
import {
  type ChoosePlanParams,
  type Chooser,
  isQualified,
  offeredPlans,
  planLabel,
  preselected,
} from './choice';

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

/** The plans that the user can choose, and the selected one. At first this is the one that suits them best. */
export function useSelectedPlan() {
  const params = useParams<'ChoosePlan'>();
  const { data: user, isLoading, reload, ...record } = useUserData();
  const flow = useObserved(readFlow);
  const all = useObserved(readPlans) ?? [];
  const plans = offeredPlans(all, user, flow);
  const chooser: Chooser = { user, advance: advanceStatusOf(user, flow), params };
  const [chosen, setChosen] = useState<number>();
  const planIndex = Math.min(chosen ?? preselected(plans.length, chooser), plans.length - 1);

  const hasFailed = (record.hasFailed && !user?.userId) || (!isLoading && !plans.length);
  const isReady = !isLoading && !hasFailed;

  const flowName = params.isOnboarding ? 'Onboarding Flow' : '';
  const report = (action: `(KA) ${string}`) => clicked(action, { flowName });

  function choose(next: number) {
    const { id, amount } = plans[next]!;
    setChosen(next);
    // The terms screen subscribes to the plan that is saved here.
    stores.session.setSelectedSubscription(id as SubscriptionType, String(amount));
  }

  useEffect(() => {
    const { unlockedLoanAmount: unlockedAmount } = user ?? {};
    const subscriptionPlan = plans[planIndex] && planLabel(plans[planIndex]);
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
    planIndex,
    plan: plans[planIndex],
    isLoading,
    hasFailed,
    reload: async () => (await Promise.all([reload(), all.length > 0 || loadPlans()])).every(Boolean),
    report,
    select(next: number) {
      if (next === planIndex || !plans[next]) return;
      choose(next);
      report(`(KA) Selected ${planLabel(plans[next])} on Toggle Button Available Plans`);
    },
  };
}

export type SelectedPlan = ReturnType<typeof useSelectedPlan>;
