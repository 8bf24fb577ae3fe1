import { Refusal } from '../refusal';
import type { Entry } from './ledger';
import type { Open } from './open';

/** What was drawn of the advance so far, repaid or not. */
export const advancesOf = ({ ledger, funds }: Open): Entry[] =>
  ledger.of(funds.advance).filter((entry) => entry.kind === 'advance' && !ledger.isRefunded(entry));

/**
 * Refuses an advance that leaves us and may not come back: it is repaid through the person's bank, and takes a debit card
 * that is known to be theirs. Only the first one can come before that, as a transfer to the bank itself.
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
