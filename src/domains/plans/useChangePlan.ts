import type { SubscriptionType } from '../../constants/enums';
import { useGraphQLFetch } from '../../hooks/useGraphQLFetch';
import { useLater } from '../../hooks/useLater';
import { changeSubscription } from '../../operations/shared';
import { services } from '../../services/services';
import { stores } from '../../stores/stores';
import { useMoneyMovement } from '../wallet/useMoneyMovement';

interface Change {
  subscriptionPlan?: SubscriptionType;
  /** With the cash advance. */
  availBrella?: true;
}

/** Whether the record, read anew, shows the change that nobody confirmed. */
function isChanged({ subscriptionPlan, availBrella }: Change): boolean {
  const { detail, fundsSummary } = stores.user;
  return detail?.subscriptionPlan === subscriptionPlan && (!availBrella || !!fundsSummary?.brellaEnabled);
}

/** Changes the plan that the person has, and shows how that ended. `before` runs right before that page opens. */
export function useChangePlan() {
  const { move, isMoving, notice } = useMoneyMovement();
  const fetch = useGraphQLFetch();
  const { later } = useLater();

  async function changePlan(input: Change, subscriptionMessage?: string, before?: () => void) {
    const send = () => fetch(changeSubscription, { variables: { input } });
    const outcome = await move({ lock: 'none', send });
    // Then the notice says what there is to say.
    if (outcome.kind === 'notSent' || (outcome.kind === 'unknown' && !isChanged(input))) return;
    const isDone =
      outcome.kind === 'unknown' || (outcome.kind === 'done' && !!outcome.data.changeSubscription?.success);
    const errorMessage = outcome.kind === 'refused' ? outcome.message : undefined;
    const params = isDone
      ? { screen: 'SubscriptionSuccess', subscriptionMessage }
      : { screen: 'Error', errorMessage };
    later(() => {
      before?.();
      services.nav.push('Loose', { screen: 'Feedbacks', params });
    });
  }
  return { changePlan, isMoving, notice };
}
