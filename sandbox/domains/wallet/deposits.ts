import { randomUUID } from 'node:crypto';
import { type Context, type Input, open } from '../../context';
import { owed, payDues } from '../../money/dues';
import { dollars, type Kind, TO_WALLET, total } from '../../money/ledger';
import type { Open } from '../../money/open';
import { Refusal } from '../../refusal';
import { amountOf } from './payOut';

type Amount = Input<{ amount: number }>;

/** A payment from the primary bank account, if its balance is high enough. */
function payment({ wallet, ledger, now: at }: Open, cents: number) {
  const account = wallet.primary;
  if (!account) throw new Refusal('Please link a bank account first.');
  if (ledger.balance(account.id) < cents) throw new Refusal('Your bank account does not hold this much.');
  return { from: account.id, cents, at, transferId: randomUUID() };
}

export const deposits = {
  /** A deposit pays open dues first. Only the rest is added to the wallet. */
  kivoDeposit({ input }: Amount, context: Context) {
    const state = open(context);
    const { ledger, funds } = state;
    const cents = amountOf(input?.amount);
    const paid = payment(state, cents);
    const remaining = payDues(state, paid);
    if (remaining) ledger.move({ ...TO_WALLET, ...paid, to: funds.wallet, cents: remaining });
    return { success: true, amount: dollars(cents), transferId: paid.transferId };
  },
  makeLoanRepayments({ input }: Amount, context: Context) {
    const state = open(context);
    const cents = amountOf(input?.amount);
    if (cents > owed(state)) throw new Refusal('This is more than you owe.');
    const paid = payment(state, cents);
    payDues(state, paid);
    return { success: true, amount: dollars(cents), transferId: paid.transferId };
  },
  getAmountBreakdownForTransferId({ input }: Input<{ transferId: string }>, context: Context) {
    const state = open(context);
    const { ledger, funds } = state;
    const parts = Object.values(funds)
      .flatMap((fund) => ledger.of(fund).filter(({ to }) => to === fund))
      .filter(({ transferId }) => transferId && transferId === input?.transferId)
      .sort((a, b) => a.number - b.number);
    if (!parts.length) throw new Refusal('There is no such payment.');
    const sumOf = (...kinds: Kind[]) => dollars(total(parts.filter(({ kind }) => kinds.includes(kind))));
    return {
      amountBreakdown: {
        totalDuesPaid: sumOf('repayment'),
        addedToWallet: sumOf('deposit', 'topUp', 'topUpToSend'),
        varnDueAmount: dollars(owed(state, parts[0])),
      },
    };
  },
};
