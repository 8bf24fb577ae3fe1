import type { SubscriptionType } from '../../constants/enums';
import { useGraphQLFetch } from '../../hooks/useGraphQLFetch';
import { changeSubscription } from '../../operations/shared';
import { stores } from '../../stores/stores';
import { useMoneyMovement } from '../wallet/useMoneyMovement';
import { useOutcome } from './useOutcome';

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

/** Changes the plan that the person has, and shows how that ended. `before` runs right before that page opens on a failure. */
export function useChangePlan() {
  const { move, isMoving, notice } = useMoneyMovement();
  const fetch = useGraphQLFetch();
  const showOutcome = useOutcome();

  async function changePlan(input: Change, subscriptionMessage?: string, before?: () => void) {
    const send = () => fetch(changeSubscription, { variables: { input } });
    const outcome = await move({ lock: 'none', send });
    // After a doubt the record was read anew: without the change the notice says what there is to say.
    const isRead = outcome.kind === 'unknown' || stores.session.moneyState === 'checked';
    if (isRead ? !isChanged(input) : outcome.kind === 'notSent') return;
    const isDone = isRead || (outcome.kind === 'done' && !!outcome.data.changeSubscription?.success);
    const problem = outcome.kind === 'refused' ? outcome.message : undefined;
    showOutcome({ isDone, message: isDone ? subscriptionMessage : problem }, before);
  }
  return { changePlan, isMoving, notice };
}
