import { type Context, type Input, open } from '../../context';
import { lookUp } from '../../lookUp';
import { centsOf, type Kind, total } from '../../money/ledger';
import type { Open } from '../../money/open';
import { Refusal } from '../../refusal';
import { DAY } from '../../time';

const WEEKLY_WITHDRAWALS = 3;
const DAILY_CENTS = 500_00;

type EntryFilter = { side: 'from' | 'to'; kinds: Kind[] };

/** What counts for the daily limit of each kind of payment. Withdrawals have their own limits. */
const checks: Record<string, EntryFilter> = {
  SEND: { side: 'from', kinds: ['payment', 'giftCard'] },
  ADD_MONEY: { side: 'to', kinds: ['deposit', 'topUp', 'topUpToSend'] },
};
const withdrawals: EntryFilter = { side: 'from', kinds: ['withdrawal'] };

const recentEntries = ({ ledger, funds, now }: Open, days: number, { side, kinds }: EntryFilter) =>
  ledger
    .of(funds.wallet)
    .filter(
      (entry) =>
        entry.at > now - days * DAY &&
        entry[side] === funds.wallet &&
        kinds.includes(entry.kind) &&
        !ledger.isRefunded(entry),
    );

/** Limits the number of withdrawals, regardless of their amount. Pending transfers and disputes block them. */
export function checkWithdrawals(state: Open) {
  if (state.wallet.transferArrivesAt > state.now)
    throw new Refusal('A transfer from your bank is still on its way.', 'PENDING_ACH');
  if (state.wallet.isDisputed) throw new Refusal('You have filed a dispute.', 'DISPUTE_RAISED');
  if (recentEntries(state, 7, withdrawals).length >= WEEKLY_WITHDRAWALS)
    throw new Refusal('You have reached the weekly limit.', 'WEEKLY_WITHDRAW_LIMIT_EXCEEDED');
  if (recentEntries(state, 1, withdrawals).length)
    throw new Refusal('You have reached the daily limit.', 'DAILY_WITHDRAW_LIMIT_EXCEEDED');
}

/** Applies the daily limit. */
export function checkDailyLimit(state: Open, transactionType: string, cents: number) {
  const check = lookUp(checks, transactionType);
  if (!check) throw new Refusal('Unknown kind of payment');
  if (total(recentEntries(state, 1, check)) + cents > DAILY_CENTS)
    throw new Refusal('You can move up to $500 a day. Please try a smaller amount.');
}

export const limits = {
  verifyVelocityCheck({ input }: Input<{ transactionType: string; amount: string }>, context: Context) {
    checkDailyLimit(open(context), input?.transactionType ?? '', centsOf(input?.amount) ?? 0);
    return { success: true };
  },
};
