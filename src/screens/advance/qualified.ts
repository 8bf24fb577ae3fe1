import { ProcessFlow, SubscriptionType } from '../../constants/enums';

const { BRELLA_WITH_ULS_3, UPGRADE_TO_BRELLA_FROM_BRELLA_WAITLIST } = ProcessFlow;
const { PLUS, PRO } = SubscriptionType;

/** Dollars of the cash advance that the Plus plan covers. */
const WITHIN_PLUS = 50;

interface Standing {
  flow: ProcessFlow | null;
  plan?: string | null;
  /** Dollars that were unlocked. */
  amount: number;
  /** The cash advance is theirs already: a link has led them here. */
  hasAdvance?: boolean;
}

/** Whoever has the advance, or was moved to a plan that covers the amount, needs nothing more to use it. */
export const mayAccessFunds = ({ flow, plan, amount, hasAdvance = false }: Standing): boolean =>
  flow === UPGRADE_TO_BRELLA_FROM_BRELLA_WAITLIST
    ? plan === PRO || (plan === PLUS && amount <= WITHIN_PLUS)
    : flow !== BRELLA_WITH_ULS_3 && hasAdvance;

interface NextStep {
  label: string;
  /** Switch the cash advance on, go to a higher plan, choose any plan, or take the money. */
  step: 'switchOn' | 'upgrade' | 'choosePlan' | 'access';
  event: `(KA) ${string}`;
  /** The event tells the amount and the plan. */
  isDetailed: boolean;
}

/** What the amount is for, by where the person came from and the plan that they have. */
export function nextStep(standing: Standing): NextStep {
  const { flow, plan } = standing;
  const subscribe = '(KA) Clicked Subscribe to access funds';
  if (flow === BRELLA_WITH_ULS_3) {
    const event = { event: subscribe, isDetailed: false } as const;
    return plan === PLUS || plan === PRO
      ? { label: 'Continue', step: 'switchOn', ...event }
      : { label: 'Upgrade to access funds', step: 'upgrade', ...event };
  }
  if (mayAccessFunds(standing)) {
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
