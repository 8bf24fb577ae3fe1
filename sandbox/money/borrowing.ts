import { Refusal } from '../refusal';
import type { Open } from './open';

/**
 * Refuses an advance that may not come back: it is repaid through the person's bank, and takes a debit card that is known
 * to be theirs. A transfer to that bank is the only thing that can come before the card.
 */
export function checkBorrower({ wallet, detail }: Open): void {
  if (!wallet.primary) throw new Refusal('Please link a bank account to use your cash advance.');
  if (detail.primaryBankCardStatus !== 'verified')
    throw new Refusal('You can use your cash advance once your debit card is verified.');
}
