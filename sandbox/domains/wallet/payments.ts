import { randomUUID } from 'node:crypto';
import { isUnsupported } from '../../banks';
import type { Context, Input } from '../../context';
import { Refusal } from '../../refusal';
import { withdrawable } from './cardPayments';
import { noteDues, owed, payDues } from './dues';
import { centsOf, dollars, total } from './ledger';
import { advanceLeft, leftToday, mayWithdrawThisWeek, type Open, open } from './open';
import { isRefunded } from './transactions';
import { ADVANCE, type BankAccount, GIFT_CARDS, HELD, WALLET } from './wallet';

interface TransferInput {
  transferId: string;
  amountToTransfer: string;
  destinationAccountId: string;
  instantTransfer: boolean;
  availedAsGiftCard: boolean;
  productId: string;
  note: string;
}
type Amount = Input<{ amount: number }>;

const category = 'Transfer';

function amountOf(amount: unknown): number {
  const cents = centsOf(amount);
  if (!cents) throw new Refusal('Please enter a valid amount.');
  return cents;
}

/** Pays out of the wallet first, and what is missing out of the advance. */
function payOut(state: Open, to: string, cents: number, name: string, note?: string) {
  const { wallet, now: at } = state;
  const { ledger } = wallet;
  if (ledger.balance(HELD)) throw new Refusal('Your account is under review.');
  const missing = Math.max(0, cents - withdrawable(state));
  if (missing > advanceLeft(state)) throw new Refusal("You can't withdraw more than available balance");
  if (cents > leftToday(state))
    throw new Refusal('You have reached the daily limit.', 'DAILY_WITHDRAW_LIMIT_EXCEEDED');
  if (!mayWithdrawThisWeek(state))
    throw new Refusal('You have reached the weekly limit.', 'WEEKLY_WITHDRAW_LIMIT_EXCEEDED');
  if (missing) ledger.move({ from: ADVANCE, to: WALLET, cents: missing, at, name: 'Cash advance', category });
  ledger.move({ from: WALLET, to, cents, at, name, category, note });
  return { success: true, amount: dollars(cents) };
}

function withdraw({ input }: Input<TransferInput>, context: Context) {
  const state = open(context);
  const cents = amountOf(input?.amountToTransfer);
  if (input?.availedAsGiftCard) {
    if (!input.productId) throw new Refusal('Please choose a gift card.');
    const paid = payOut(state, GIFT_CARDS, cents, 'Gift card');
    return { ...paid, rewardLink: `${context.origin}/gift-card?code=${context.world.giftCard(cents)}` };
  }
  const { accounts, cards } = state.wallet;
  const account = accounts.find(({ id }) => id === input?.destinationAccountId);
  if (!account) throw new Refusal('Please choose one of your accounts.');
  if (isUnsupported(account.institutionId)) throw new Refusal("We can't move money to this bank yet.");
  const canPayCard = cards.some(({ accountId, status }) => accountId === account.id && status !== 'failed');
  if (input?.instantTransfer && !canPayCard)
    throw new Refusal('This account has no debit card that can take money.');
  return payOut(state, account.id, cents, 'Withdrawal', input?.note);
}

/** The first account, when it holds as much. */
function payer({ wallet }: Open, cents: number): BankAccount {
  const [account] = wallet.accounts;
  if (!account) throw new Refusal('Please link a bank account first.');
  if (wallet.ledger.balance(account.id) < cents)
    throw new Refusal('Your bank account does not hold this much.');
  return account;
}

export const payments = {
  verifyVelocityCheck({ input }: Input<{ transactionType: string; amount: string }>, context: Context) {
    if ((centsOf(input?.amount) ?? 0) > leftToday(open(context)))
      throw new Refusal('You can move up to $500 a day. Please try a smaller amount.');
    return { success: true };
  },

  kivoWithdrawal: withdraw,
  withdrawAmount: withdraw,

  /** Adds money from the bank: what is owed is paid first, the rest is the person's. */
  kivoDeposit({ input }: Amount, context: Context) {
    const state = open(context);
    const { wallet, now: at } = state;
    const cents = amountOf(input?.amount);
    const payment = { from: payer(state, cents).id, cents, at, transferId: randomUUID() };
    const rest = payDues(wallet.ledger, payment);
    if (rest) wallet.ledger.move({ ...payment, to: WALLET, cents: rest, name: 'Added money', category });
    noteDues(state);
    return { success: true, amount: dollars(cents), transferId: payment.transferId };
  },
  makeLoanRepayments({ input }: Amount, context: Context) {
    const state = open(context);
    const { ledger } = state.wallet;
    const cents = amountOf(input?.amount);
    if (cents > owed(ledger)) throw new Refusal('This is more than you owe.');
    const payment = { from: payer(state, cents).id, cents, at: state.now, transferId: randomUUID() };
    payDues(ledger, payment);
    noteDues(state);
    return { success: true, amount: dollars(cents), transferId: payment.transferId };
  },
  getAmountBreakdownForTransferId({ input }: Input<TransferInput>, context: Context) {
    const { ledger } = open(context).wallet;
    const parts = ledger.entries.filter(({ transferId }) => transferId && transferId === input?.transferId);
    if (!parts.length) throw new Refusal('There is no such payment.');
    const added = total(parts.filter(({ to }) => to === WALLET));
    return {
      amountBreakdown: {
        totalDuesPaid: dollars(total(parts) - added),
        addedToWallet: dollars(added),
        varnDueAmount: dollars(owed(ledger, parts[0])),
      },
    };
  },

  /** Gives a card payment back that waits for its review. */
  refundStripeTransaction({ input }: Input<{ sessionId: string }>, context: Context) {
    const state = open(context);
    const { ledger } = state.wallet;
    const payment = ledger.entries.find(({ id, to }) => id === input?.sessionId && to === HELD);
    if (!payment || isRefunded(state, payment)) throw new Refusal('This payment can not be refunded.');
    const { from: to, to: from, cents, id: refundOf } = payment;
    ledger.move({ from, to, cents, at: state.now, name: 'Refund', category, refundOf });
    return { success: true };
  },
};
