import { dollars, type Entry, type Ledger, total } from './ledger';
import type { Open } from './open';
import { ADVANCE, DAY, LATE_FEES, PLAN_FEES, SERVICE } from './wallet';

const ADVANCE_DAYS = 14;
/** In this order a payment settles them. */
const OWED = [PLAN_FEES, LATE_FEES, ADVANCE];

interface Due {
  charge: Entry;
  cents: number;
  waived: number;
  dueAt: number;
}

/** What is open of one kind, oldest first: payments settle the oldest charge first. */
function openDues({ entries }: Ledger, kind: string): Due[] {
  const dues: Due[] = [];
  for (const entry of entries) {
    if (entry.from === kind) {
      const dueAt = entry.at + (kind === ADVANCE ? ADVANCE_DAYS * DAY : 0);
      dues.push({ charge: entry, cents: entry.cents, waived: 0, dueAt });
    }
    let paid = entry.to === kind ? entry.cents : 0;
    for (const due of dues) {
      const part = Math.min(paid, due.cents);
      due.cents -= part;
      paid -= part;
      if (entry.from === SERVICE) due.waived += part;
    }
  }
  return dues.filter(({ cents, waived }) => cents || waived);
}

const dayOf = (at: number) => new Date(at).toISOString().slice(0, 10);

const itemOf = (name: string) => (due: Due) => ({
  ...{ name, waived: due.cents === 0, description: due.charge.name },
  ...{ amount: dollars(due.cents || due.waived), dueDate: dayOf(due.dueAt) },
});

/** All that is owed, before a movement when one is given. */
export const owed = (ledger: Ledger, before?: Entry): number =>
  -OWED.reduce((sum, kind) => sum + ledger.balance(kind, before), 0);

const isOpen = ({ cents }: Due) => cents > 0;

export function duesSummary(ledger: Ledger, now: number) {
  const [plan, late, advance] = OWED.map((kind) => openDues(ledger, kind)) as [Due[], Due[], Due[]];
  const overdue = advance.filter(({ dueAt }) => dueAt < now);
  const upcoming = advance.filter(({ dueAt }) => dueAt >= now);
  const fees = [...plan.map(itemOf('Subscription fee')), ...late.map(itemOf('Late Fee'))];
  const draws = advance.map(itemOf('Brella'));
  return {
    duesData: {
      amount: dollars(owed(ledger)),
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
    isLateFeeWaiverAllowed: mayWaive(ledger),
  };
}

/** Late fees are waived once: whoever had that pays the next ones. */
export const mayWaive = ({ entries }: Ledger): boolean =>
  !entries.some(({ from, to }) => from === SERVICE && to === LATE_FEES);

export const lateFees = (ledger: Ledger) =>
  openDues(ledger, LATE_FEES)
    .filter(isOpen)
    .map(({ charge, cents, dueAt }) => ({
      ...{ header: `Late fee - ${charge.name}`, amount: `$${dollars(cents).toFixed(2)}` },
      subtext: dayOf(dueAt),
    }));

/** Pays what is owed, as far as the money goes, and tells what is left of it. */
export function payDues(ledger: Ledger, payment: Omit<Entry, 'id' | 'to' | 'name' | 'category'>): number {
  return OWED.reduce((left, to) => {
    const cents = Math.min(left, -ledger.balance(to));
    if (cents > 0) ledger.move({ ...payment, to, cents, name: 'Dues paid', category: 'Transfer' });
    return left - cents;
  }, payment.cents);
}

/** The user record says whether something is overdue. */
export function noteDues({ detail, wallet, now }: Open) {
  const { overDueAmount, lateFeeAmount, subscriptionDueAmount } = duesSummary(wallet.ledger, now).userDues;
  detail.hasPendingPayments = overDueAmount + lateFeeAmount > 0;
  detail.hasPendingSubscriptions = subscriptionDueAmount > 0;
}
