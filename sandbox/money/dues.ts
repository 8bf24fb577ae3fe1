import { DAY, dayOf } from '../time';
import { amountText, dollars, type Entry, type Movement, total } from './ledger';
import { sendMessage } from './messages';
import type { Open } from './open';
import { takePlanFees } from './planFees';

const ADVANCE_DAYS = 14;
/** Payments settle the user's debts in this order. */
const OWED = ['planFees', 'lateFees', 'advance'] as const;

interface Due {
  charge: Entry;
  cents: number;
  waived: number;
  dueAt: number;
}

/** The open charges of one kind, oldest first. */
function openDues({ ledger, funds }: Open, fund: (typeof OWED)[number]): Due[] {
  const dues: Due[] = [];
  for (const entry of ledger.of(funds[fund])) {
    const isCharge = entry.from === funds[fund];
    if (isCharge) {
      const dueAt = entry.at + (entry.kind === 'advance' ? ADVANCE_DAYS * DAY : 0);
      dues.push({ charge: entry, cents: entry.cents, waived: 0, dueAt });
    }
    let paid = isCharge ? 0 : entry.cents;
    // A returned advance clears its own charge; every other payment goes to the oldest charge first.
    const returned = dues.filter(({ charge }) => charge.id === entry.refundOf);
    for (const due of [...returned, ...dues]) {
      const applied = Math.min(paid, due.cents);
      due.cents -= applied;
      paid -= applied;
      if (entry.kind === 'waiver') due.waived += applied;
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

/** The cents that the user owes in total, or owed right before the given ledger entry. */
export const owed = ({ ledger, funds }: Open, before?: Entry): number =>
  -OWED.reduce((sum, fund) => sum + ledger.balance(funds[fund], before), 0);

const isOpen = ({ cents }: Due) => cents > 0;

export function duesSummary(state: Open) {
  const { now } = state;
  const [plan, late, advance] = OWED.map((fund) => openDues(state, fund)) as [Due[], Due[], Due[]];
  const isOverdue = ({ dueAt }: Due) => dayOf(dueAt) < dayOf(now);
  const overdue = advance.filter(isOverdue);
  const upcoming = advance.filter((due) => !isOverdue(due));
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

/** Late fees are waived only once per user. */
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

/** Pays dues until the payment is used up. Returns the cents that are left over. */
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

/** For dues that are taken from the bank: the name of the transaction, and the title of the message about it. */
const TAKEN = {
  planFees: { name: 'Plan fee', title: 'Your plan fee is paid' },
  lateFees: { name: 'Late fee', title: 'Your late fee is paid' },
  advance: { name: 'Advance repayment', title: 'Your advance is paid back' },
} as const;

/** The next payments of one kind of dues, from the user's bank account. They aren't booked yet. */
export function nextRepayments(state: Open, fund: (typeof OWED)[number]): Movement[] {
  const { primary } = state.wallet;
  if (!primary) return [];
  return openDues(state, fund)
    .filter(isOpen)
    .map(({ cents, dueAt }) => ({
      kind: 'repayment',
      from: primary.id,
      to: state.funds[fund],
      cents,
      at: dueAt,
      name: TAKEN[fund].name,
    }));
}

/**
 * Takes the dues whose day has come. If no bank is linked, or the account doesn't hold enough for one of them, it stays
 * open until there is enough money. An advance is overdue from the next day on.
 */
export function takeDues(state: Open): void {
  const { person, ledger, wallet, now } = state;
  for (const fund of OWED)
    for (const repayment of nextRepayments(state, fund)) {
      const { from, cents, at: dueAt } = repayment;
      if (dueAt > now) break;
      // Fees that were charged before have left less money in the account.
      takePlanFees({ ...state, now: dueAt });
      // A later payment would settle the oldest charge of this kind, so it has to wait as well.
      if (ledger.balance(from) < cents) break;
      const { bankName, linkedAt } = wallet.primary!;
      const at = Math.max(dueAt, linkedAt, ledger.of(from).at(-1)!.at);
      ledger.move({ ...repayment, at });
      sendMessage(person, at, {
        title: TAKEN[fund].title,
        body: `We took ${amountText(cents)} from your account at ${bankName}.`,
        url: 'kivo://transactions',
      });
    }
}

/** Copies the open dues to the flags in the user record, which the app reads. */
export function updateDueFlags(state: Open) {
  const { detail } = state;
  const { overDueAmount, lateFeeAmount, subscriptionDueAmount } = duesSummary(state).userDues;
  detail.hasPendingPayments = overDueAmount + lateFeeAmount > 0;
  detail.hasPendingSubscriptions = subscriptionDueAmount > 0;
}
