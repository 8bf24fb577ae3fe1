import { showToast } from '../../components/toast/showToast';
import { useRefetchFirst } from '../../hooks/useRefetchFirst';
import { watchPerson } from '../../stores/session';
import { stores } from '../../stores/stores';
import { toCents } from '../../utils/money';
import { loadPlans } from './loadPlans';
import { planOf } from './planOf';

const PRICE_CHANGED = 'The price of this plan has changed. Please check it before you continue.';

/**
 * For buttons that charge for a plan: the selected one, or `shown` if the screen names another. Its price may have changed
 * since the screen has loaded it. `charge` only runs if it hasn't. Otherwise the screen shows the new price, and the user
 * has to press again.
 */
export function usePriceCheck() {
  const { refetchFirst, isRefetching } = useRefetchFirst();

  async function checkPrice(charge: () => unknown, shown = stores.session.selectedSubscription) {
    const isSameUser = watchPerson();
    // Users who have left the screen have ordered the plan too. They read the outcome in a toast.
    await refetchFirst(loadPlans);
    if (!isSameUser()) return;
    const { amount } = planOf(shown?.plan) ?? {};
    // The fee of a free plan can be a word, which counts as 0.
    if (!shown || amount === undefined || toCents(amount) === toCents(shown.fees)) return charge();
    stores.session.setSelectedSubscription(shown.plan, String(amount));
    showToast({ type: 'error', message: PRICE_CHANGED });
  }
  return { checkPrice, isCheckingPrice: isRefetching };
}
