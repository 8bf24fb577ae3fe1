import { DAY, dayOf } from '../time';
import { dollars, type Entry, type Movement, total } from './ledger';
import type { Open } from './open';

const ADVANCE_DAYS = 14;
/** In this order a payment settles them. */
const OWED = ['planFees', 'lateFees', 'advance'] as const;

interface Due {
  charge: Entry;
  cents: number;
  waived: number;
  dueAt: number;
}

/** What is open of one kind, oldest first: payments settle the oldest charge first. */
function openDues({ ledger, funds }: Open, fund: (typeof OWED)[number]): Due[] {
  const dues: Due[] = [];
  for (const entry of ledger.of(funds[fund])) {
    const isCharge = entry.from === funds[fund];
    if (isCharge) {
      const dueAt = entry.at + (entry.kind === 'advance' ? ADVANCE_DAYS * DAY : 0);
      dues.push({ charge: entry, cents: entry.cents, waived: 0, dueAt });
    }
    let paid = isCharge ? 0 : entry.cents;
    // An advance that was returned ends itself; all else ends what is oldest.
    const returned = dues.filter(({ charge }) => charge.id === entry.refundOf);
    for (const due of [...returned, ...dues]) {
      const part = Math.min(paid, due.cents);
      due.cents -= part;
      paid -= part;
      if (entry.kind === 'waiver') due.waived += part;
    }
  }
  return dues.filter(({ cents, waived }) => cents || waived);
}

const itemOf = (name: string) => (due: Due) => ({
  name,
  waived: due.cents === 0,
  description: due.charge.name,
  amount: dollars(due.cents || due.waived),
  dueDate: dayOf(due.dueAt),
});

/** All that is owed, before a movement when one is given. */
export const owed = ({ ledger, funds }: Open, before?: Entry): number =>
  -OWED.reduce((sum, fund) => sum + ledger.balance(funds[fund], before), 0);

const isOpen = ({ cents }: Due) => cents > 0;

export function duesSummary(state: Open) {
  const { now } = state;
  const [plan, late, advance] = OWED.map((fund) => openDues(state, fund)) as [Due[], Due[], Due[]];
  const overdue = advance.filter(({ dueAt }) => dueAt < now);
  const upcoming = advance.filter(({ dueAt }) => dueAt >= now);
  const fees = [...plan.map(itemOf('Subscription fee')), ...late.map(itemOf('Late Fee'))];
  const draws = advance.map(itemOf('Brella'));
  return {
    duesData: {
      amount: dollars(owed(state)),
      data: [
        { categoryName: 'Subscription dues', amount: dollars(total([...plan, ...late])), data: fees },
        { categoryName: 'Brella dues', amount: dollars(total(advance)), data: draws },
      ].filter(({ data }) => data.length),
    },
    userDues: {
      subscriptionDueAmount: dollars(total(plan)),
      lateFeeAmount: dollars(total(late)),
      overDueAmount: dollars(total(overdue)),
      upcomingDueAmount: dollars(total(upcoming)),
      subscriptionPayments: plan.filter(isOpen).map(itemOf('Subscription fee')),
      lateFeePayments: late.filter(isOpen).map(itemOf('Late Fee')),
      pendingPayments: overdue.map(itemOf('Brella')),
      upcomingPayments: upcoming.map(itemOf('Brella')),
    },
    isLateFeeWaiverAllowed: mayWaive(state),
  };
}

/** Late fees are waived once: whoever had that pays the next ones. */
export const mayWaive = ({ ledger, funds }: Open): boolean =>
  !ledger.of(funds.lateFees).some(({ kind }) => kind === 'waiver');

export const lateFees = (state: Open) =>
  openDues(state, 'lateFees')
    .filter(isOpen)
    .map(({ charge, cents, dueAt }) => ({
      header: `Late fee - ${charge.name}`,
      amount: `$${dollars(cents).toFixed(2)}`,
      subtext: dayOf(dueAt),
    }));

/** Pays what is owed, as far as the money goes, and tells what is left of it. */
export function payDues(
  { ledger, funds }: Open,
  payment: Pick<Movement, 'from' | 'cents' | 'at' | 'transferId'>,
): number {
  return OWED.reduce((left, fund) => {
    const to = funds[fund];
    const cents = Math.min(left, -ledger.balance(to));
    if (cents > 0) ledger.move({ ...payment, kind: 'repayment', to, cents, name: 'Dues paid' });
    return left - cents;
  }, payment.cents);
}

/** The user record says whether something is overdue. */
export function noteDues(state: Open) {
  const { detail } = state;
  const { overDueAmount, lateFeeAmount, subscriptionDueAmount } = duesSummary(state).userDues;
  detail.hasPendingPayments = overDueAmount + lateFeeAmount > 0;
  detail.hasPendingSubscriptions = subscriptionDueAmount > 0;
}
