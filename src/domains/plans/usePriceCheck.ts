import { useEffect, useRef } from 'react';
import { showToast } from '../../components/toast/showToast';
import { readMoneyState } from '../../stores/readers';
import { watchUser } from '../../stores/session';
import { stores } from '../../stores/stores';
import { RESPONSE_TIMEOUT_MS } from '../../utils/fetchWithin';
import { toCents } from '../../utils/money';
import { within } from '../../utils/within';
import { useUserData } from '../user/useUserData';
import { isBusy, refetchMoney } from '../wallet/moveMoney';
import { loadPlans } from './loadPlans';
import { planId, planOf } from './planOf';

const PRICE_CHANGED = 'The price of this plan has changed. Please check it before you continue.';
const PLAN_CHANGED = 'Your plan has changed in the meantime. Please go back and choose again.';
const NOT_CHECKED = 'We couldn’t check your current plan, so nothing was changed. Please try again.';

/** If the current prices take longer, the stored ones count. */
const PRICES_MS = 4000;

const currentPlan = () => planId(stores.user.detail?.subscriptionPlan);

interface Options {
  /** The plan and the price that the screen shows, if it isn't the selected plan. */
  shown?: typeof stores.session.selectedSubscription;
  /** The user has a plan, which `charge` replaces. */
  isChange?: boolean;
}

/**
 * For buttons that charge for a plan. Its price, and the plan that the user has, may have changed since the screen was
 * opened, for example on the website. `charge` only runs if they haven't. After a new price the user can press again.
 */
export function usePriceCheck() {
  const { isLoading } = useUserData();
  const planAtOpening = useRef(currentPlan());
  useEffect(() => {
    if (!isLoading) planAtOpening.current = currentPlan();
  }, [isLoading]);

  return async function checkPrice(charge: () => unknown, { shown, isChange = false }: Options = {}) {
    const { session } = stores;
    if (isBusy()) return;
    // While the outcome of the last order is unknown, `charge` sends no new one. It only checks whether the plan has changed.
    if (readMoneyState() === 'unknown') return charge();
    const plan = shown === undefined ? session.selectedSubscription : shown;
    const isSameUser = watchUser();
    // Users who leave the screen now have ordered the plan too, and read the outcome in a toast. Until then they must not
    // be able to order another one.
    const { moneyState } = session;
    session.setMoneyState('moving');
    const [, isRecordFresh] = await Promise.all([
      within(PRICES_MS, loadPlans),
      // With an expired token the user has to sign in, otherwise each attempt would fail.
      !isChange || within(RESPONSE_TIMEOUT_MS, () => refetchMoney({ keepsSession: false })),
    ]);
    if (!isSameUser()) return;
    // While money is moving, `charge` couldn't send anything.
    session.setMoneyState(moneyState);

    if (!isRecordFresh) return showToast({ type: 'error', message: NOT_CHECKED });
    if (isChange && currentPlan() !== planAtOpening.current)
      return showToast({ type: 'error', message: PLAN_CHANGED });
    const { amount } = planOf(plan?.plan) ?? {};
    // The fee of a free plan can be a word, which counts as 0.
    if (!plan || amount === undefined || toCents(amount) === toCents(plan.fees)) return charge();
    // Users who have left the screen may have selected another plan since.
    const selected = session.selectedSubscription;
    if (!selected || selected.plan === plan.plan) session.setSelectedSubscription(plan.plan, String(amount));
    showToast({ type: 'error', message: PRICE_CHANGED });
  };
}
