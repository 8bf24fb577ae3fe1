import type { SubscriptionType } from '../../constants/enums';
import { useGraphQLFetch } from '../../hooks/useGraphQLFetch';
import { changeSubscription } from '../../operations/plans';
import { stores } from '../../stores/stores';
import { checkMovement } from '../wallet/checkMovement';
import { isChecked } from '../wallet/moveMoney';
import { useMoneyMovement } from '../wallet/useMoneyMovement';
import { planId } from './planOf';
import { useOutcome } from './useOutcome';

interface Change {
  subscriptionPlan?: SubscriptionType;
  /** Adds the cash advance to the plan. */
  availBrella?: true;
}

/** Whether the refetched user record shows the change. If the response was lost, only this tells the outcome. */
function isChanged({ subscriptionPlan, availBrella }: Change): boolean {
  const { detail, fundsSummary } = stores.user;
  return (
    planId(detail?.subscriptionPlan) === subscriptionPlan && (!availBrella || !!fundsSummary?.brellaEnabled)
  );
}

/** Changes the user's plan, then opens a screen with the outcome. After a failure `before` runs right before that. */
export function useChangePlan() {
  const { move, isMoving, notice } = useMoneyMovement();
  const fetch = useGraphQLFetch();
  const showOutcome = useOutcome();

  async function changePlan(input: Change, subscriptionMessage?: string, before?: () => void) {
    const send = async () => checkMovement(await fetch(changeSubscription, { variables: { input } }));
    const outcome = await move({ lock: 'none', send });
    // When the outcome was unknown, `move` has refetched the user record. If it doesn't show the change, `notice`
    // already tells the user that the outcome is unknown.
    const isRefetched = outcome.kind === 'unknown' || isChecked();
    if (isRefetched ? !isChanged(input) : outcome.kind === 'notSent') return;
    const isDone = isRefetched || outcome.kind === 'done';
    const problem = outcome.kind === 'refused' ? outcome.message : undefined;
    showOutcome({ isDone, message: isDone ? subscriptionMessage : problem }, before);
  }
  return { changePlan, isMoving, notice };
}
