import { ProcessFlow, SubscriptionType } from '../../constants/enums';

const { BRELLA_WITH_ULS_3, UPGRADE_TO_BRELLA_FROM_BRELLA_WAITLIST } = ProcessFlow;
const { PLUS, PRO } = SubscriptionType;

/** The largest advance that the Plus plan includes, in dollars. */
const WITHIN_PLUS = 50;

interface AdvanceState {
  flow: ProcessFlow | null;
  plan?: string | null;
  /** The unlocked amount in dollars. */
  amount: number;
  /** The user has the advance already. Only links open the screen for such users. */
  hasAdvance?: boolean;
}

/** True for users who have the advance already, or were moved to a plan that includes the amount. */
export const mayAccessFunds = ({ flow, plan, amount, hasAdvance = false }: AdvanceState): boolean =>
  flow === UPGRADE_TO_BRELLA_FROM_BRELLA_WAITLIST
    ? plan === PRO || (plan === PLUS && amount <= WITHIN_PLUS)
    : flow !== BRELLA_WITH_ULS_3 && hasAdvance;

interface NextStep {
  label: string;
  /** Switch the advance on, choose a higher plan, choose any plan, or withdraw the money. */
  step: 'switchOn' | 'upgrade' | 'choosePlan' | 'access';
  event: `(KA) ${string}`;
  /** Whether the event contains the amount and the plan. */
  isDetailed: boolean;
}

/** The main button of the screen with the unlocked amount. It depends on the flow and on the user's plan. */
export function nextStep(state: AdvanceState): NextStep {
  const { flow, plan } = state;
  const subscribe = '(KA) Clicked Subscribe to access funds';
  if (flow === BRELLA_WITH_ULS_3) {
    const event = { event: subscribe, isDetailed: false } as const;
    return plan === PLUS || plan === PRO
      ? { label: 'Continue', step: 'switchOn', ...event }
      : { label: 'Upgrade to access funds', step: 'upgrade', ...event };
  }
  if (mayAccessFunds(state)) {
    const event = '(KA) Clicked access funds on amount unlocked screen ';
    return { label: 'Access funds', step: 'access', event, isDetailed: true };
  }
  const isUpgrade = flow === UPGRADE_TO_BRELLA_FROM_BRELLA_WAITLIST;
  if (isUpgrade && plan === PLUS) {
    const event = '(KA) Clicked view plans on amount unlocked screen';
    return { label: 'View plans', step: 'choosePlan', event, isDetailed: true };
  }
  const event = isUpgrade ? (`${subscribe} on amount unlocked screen ` as const) : subscribe;
  return { label: 'Subscribe to access funds', step: 'choosePlan', event, isDetailed: true };
}
