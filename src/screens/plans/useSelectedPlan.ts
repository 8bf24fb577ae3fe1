import { useEffect, useState } from 'react';
import type { SubscriptionType } from '../../constants/enums';
import { loadPlans } from '../../domains/plans/loadPlans';
import { useUserData } from '../../domains/user/useUserData';
import { useInFront } from '../../hooks/useInFront';
import { useParams } from '../../hooks/useParams';
import { stores } from '../../stores/stores';
import { useObserved } from '../../stores/useObserved';
import { clicked, opened } from '../../telemetry/events';
import { within } from '../../utils/within';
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

/** If the current prices take longer, the screen shows the stored ones. */
const PRICES_MS = 8000;

/** The plans that the user can choose, and the selected one. At first this is the one that suits them best. */
export function useSelectedPlan() {
  const params = useParams<'ChoosePlan'>();
  const { data: user, reload, ...record } = useUserData();
  const [arePricesLoading, setArePricesLoading] = useState(true);
  const flow = useObserved(readFlow);
  const all = useObserved(readPlans) ?? [];
  const plans = offeredPlans(all, user, flow);
  const chooser: Chooser = { user, advance: advanceStatusOf(user, flow), params };
  const [chosen, setChosen] = useState<number>();
  const planIndex = Math.min(chosen ?? preselected(plans.length, chooser), plans.length - 1);

  const plan = plans[planIndex];
  const isLoading = record.isLoading || arePricesLoading;
  const hasFailed = (record.hasFailed && !user?.userId) || (!isLoading && !plans.length);
  const isReady = !isLoading && !hasFailed;
  const isInFront = useInFront();

  const flowName = params.isOnboarding ? 'Onboarding Flow' : '';
  const report = (action: `(KA) ${string}`) => clicked(action, { flowName });

  useEffect(() => {
    void within(PRICES_MS, loadPlans).then(() => setArePricesLoading(false));
  }, []);
  useEffect(() => {
    // The terms screen subscribes to the plan that is saved here, and shows this price. It can lie on top of this screen,
    // whose plans change with the user's record: the success message would then name another plan than the paid one.
    if (isReady && isInFront && plan)
      stores.session.setSelectedSubscription(plan.id as SubscriptionType, String(plan.amount));
  }, [isReady, isInFront, plan?.id, plan?.amount]);
  useEffect(() => {
    const { unlockedLoanAmount: unlockedAmount } = user ?? {};
    const subscriptionPlan = plan && planLabel(plan);
    const qualified = isQualified(user);
    opened('(KA) Opened Subscription screen', { flowName, subscriptionPlan, qualified, unlockedAmount });
  }, []);
  useEffect(() => {
    if (!isReady) return;
    const suitable = preselected(plans.length, chooser);
    setChosen(suitable);
    opened(`(KA) Auto-Selected ${planLabel(plans[suitable]!)} on Available Plans`, { flowName });
  }, [isReady, plans.length]);

  return {
    chooser,
    flow,
    plans,
    planIndex,
    plan,
    isLoading,
    hasFailed,
    reload: async () => (await Promise.all([reload(), all.length > 0 || loadPlans()])).every(Boolean),
    report,
    select(next: number) {
      if (next === planIndex || !plans[next]) return;
      setChosen(next);
      report(`(KA) Selected ${planLabel(plans[next])} on Toggle Button Available Plans`);
    },
  };
}

export type SelectedPlan = ReturnType<typeof useSelectedPlan>;
