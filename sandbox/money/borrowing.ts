import { Refusal } from '../refusal';
import type { Entry } from './ledger';
import type { Open } from './open';

/** Every draw from the cash advance, repaid or not. Returned ones don't count. */
export const advancesOf = ({ ledger, funds }: Open): Entry[] =>
  ledger.of(funds.advance).filter((entry) => entry.kind === 'advance' && !ledger.isRefunded(entry));

/**
 * Refuses to pay out an advance that the user can't repay: repaying takes a linked bank and a verified debit card. The
 * first advance needs no card if it goes straight to the bank.
 */
export function checkBorrower(state: Open, isToBank = false): void {
  const { wallet, detail } = state;
  if (!wallet.primary) throw new Refusal('Please link a bank account to use your cash advance.');
  const card = detail.primaryBankCardStatus;
  if (card === 'verified' || (isToBank && !advancesOf(state).length)) return;
  throw new Refusal(
    card
      ? 'You can use your cash advance once your debit card is verified.'
      : 'Please add a debit card to use your cash advance.',
  );
}
