import { setConnectionStatus } from '../money/links';
import { DAY, SERVICE } from '../money/wallet';
import type { MoneyStory } from './person';

const category = 'Transfer';

type Past = NonNullable<MoneyStory['past']>;

/** A plan fee, a late fee and an advance are open. */
export const owes: Past = ({ ledger, funds, now }) => {
  const charge = { to: SERVICE, category };
  ledger.move({
    ...{ kind: 'advance', from: funds.advance, to: funds.wallet, cents: 4000, at: now - 20 * DAY },
    ...{ name: 'Cash advance', category },
  });
  ledger.move({
    ...{ ...charge, kind: 'planFee', from: funds.planFees, cents: 247, at: now - 12 * DAY },
    name: 'Plus plan',
  });
  ledger.move({
    ...{ ...charge, kind: 'lateFee', from: funds.lateFees, cents: 500, at: now - 5 * DAY },
    name: 'Cash advance repaid late',
  });
};

/** Drew on the advance and took everything out three days ago. */
export const hasWithdrawn: Past = ({ ledger, funds, wallet, now }) => {
  const at = now - 3 * DAY;
  ledger.move({
    ...{ kind: 'advance', from: funds.advance, to: funds.wallet, cents: 2000, at },
    ...{ name: 'Cash advance', category },
  });
  ledger.move({
    ...{ kind: 'withdrawal', from: funds.wallet, to: wallet.accounts[0]!.id, at },
    ...{ cents: ledger.balance(funds.wallet), name: 'Withdrawal', category },
  });
};

/** Paid in by card, and waits for its review. */
export const hasHeld =
  (cents: number): Past =>
  ({ ledger, funds, now }) => {
    const [from, at] = ['fp_visa', now - DAY];
    ledger.move({ kind: 'topUp', from, to: funds.held, cents, at, name: 'Added money by card', category });
  };

/** The first bank no longer lets us in: until the person renews that, or for good. */
export const hasLostBank =
  (status: 'inactive' | 'invalid'): Past =>
  (own) =>
    setConnectionStatus(own, own.wallet.connections[0]!, status);
