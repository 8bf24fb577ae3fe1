import { randomUUID } from 'node:crypto';
import { advanceLeft, drawAdvance } from '../../money/boosts';
import { checkBorrower } from '../../money/borrowing';
import { centsOf, dollars, type Movement } from '../../money/ledger';
import type { Open } from '../../money/open';
import { Refusal } from '../../refusal';
import { withdrawable } from './cardPayments';

export function amountOf(amount: unknown): number {
  const cents = centsOf(amount);
  if (!cents) throw new Refusal('Please enter a valid amount.');
  return cents;
}

/** Pays from the wallet first, and draws the rest from the cash advance. */
export function payOut(
  state: Open,
  payment: Pick<Movement, 'kind' | 'to' | 'cents' | 'name' | 'nameForReceiver' | 'note'>,
) {
  const { ledger, funds, now: at } = state;
  const { kind, cents } = payment;
  if (ledger.balance(funds.held)) throw new Refusal('Your account is under review.');
  const fromAdvance = Math.max(0, cents - withdrawable(state));
  if (fromAdvance > advanceLeft(state)) throw new Refusal("You can't withdraw more than available balance");
  if (fromAdvance) checkBorrower(state, kind === 'withdrawal');
  const movement = { at, transferId: randomUUID() };
  drawAdvance(state, fromAdvance, movement);
  const paid = ledger.move({ ...movement, ...payment, from: funds.wallet });
  return { success: true, amount: dollars(cents), paid };
}
