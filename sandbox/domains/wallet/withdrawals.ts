import { type Context, type Input, open } from '../../context';
import { dollars, TO_CHECKING } from '../../money/ledger';
import { canWithdrawTo } from '../../money/wallet';
import { Refusal } from '../../refusal';
import { buyGiftCard } from './giftCards';
import { checkWithdrawals } from './limits';
import { amountOf, payOut } from './payOut';

export interface TransferInput {
  amountToTransfer: string;
  destinationAccountId: string;
  instantTransfer: boolean;
  availedAsGiftCard: boolean;
  productId: string;
  note: string;
}

function withdraw({ input }: Input<TransferInput>, context: Context) {
  const state = open(context);
  const cents = amountOf(input?.amountToTransfer);
  if (input?.availedAsGiftCard) return buyGiftCard(state, cents, input.productId, context);
  const { accounts, cards } = state.wallet;
  const account = accounts.find(({ id }) => id === input?.destinationAccountId);
  if (!account) throw new Refusal('Please choose one of your accounts.');
  if (!canWithdrawTo(account)) throw new Refusal("We can't move money to this account yet.");
  const hasCard = cards.some(({ accountId, status }) => accountId === account.id && status === 'verified');
  if (input?.instantTransfer && !hasCard) throw new Refusal('This account has no verified debit card.');
  checkWithdrawals(state);
  payOut(state, { ...TO_CHECKING, to: account.id, cents, note: input?.note });
  return { success: true, amount: dollars(cents) };
}

export const withdrawals = { kivoWithdrawal: withdraw, withdrawAmount: withdraw };
