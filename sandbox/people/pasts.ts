import { setConnectionStatus } from '../money/links';
import type { Open } from '../money/open';
import { SERVICE, WORLD } from '../money/wallet';
import { DAY } from '../time';
import type { MoneyStory } from './person';

type Past = NonNullable<MoneyStory['past']>;

const draw = ({ ledger, funds }: Open, cents: number, at: number) =>
  ledger.move({ kind: 'advance', from: funds.advance, to: funds.wallet, cents, at, name: 'Cash advance' });

/** A plan fee, a late fee and an advance are open. */
export const owes: Past = (own) => {
  const { ledger, funds, now } = own;
  draw(own, 4000, now - 20 * DAY);
  const [plan, late] = [now - 12 * DAY, now - 5 * DAY];
  ledger.move({
    kind: 'planFee',
    from: funds.planFees,
    to: SERVICE,
    cents: 247,
    at: plan,
    name: 'Plus plan',
  });
  const name = 'Cash advance repaid late';
  ledger.move({ kind: 'lateFee', from: funds.lateFees, to: SERVICE, cents: 500, at: late, name });
};

/** Drew on the advance and took everything out three days ago. */
export const hasWithdrawn: Past = (own) => {
  const { ledger, funds, wallet, now } = own;
  const at = now - 3 * DAY;
  draw(own, 2000, at);
  const cents = ledger.balance(funds.wallet);
  const to = wallet.accounts[0]!.id;
  ledger.move({ kind: 'withdrawal', from: funds.wallet, to, cents, at, name: 'Withdrawal' });
};

/** Paid in by card, and waits for its review. */
export const hasHeld =
  (cents: number): Past =>
  ({ ledger, funds, now }) => {
    const [from, at] = ['fp_visa', now - DAY];
    ledger.move({ kind: 'topUp', from, to: funds.held, cents, at, name: 'Added money by card' });
  };

/** The first bank no longer lets us in: until the person renews that, or for good. */
export const hasLostBank =
  (status: 'inactive' | 'invalid'): Past =>
  (own) =>
    setConnectionStatus(own, own.wallet.connections[0]!, status);

export const hasLostBanks: Past = (own) => {
  for (const connection of own.wallet.connections.slice(0, 2))
    setConnectionStatus(own, connection, 'inactive');
};

/** Adds money from the bank, which takes some days. */
export const hasTransferUnderWay: Past = ({ ledger, funds, wallet, now }) => {
  const from = wallet.accounts[0]!.id;
  ledger.move({ kind: 'deposit', from, to: funds.wallet, cents: 3000, at: now - DAY, name: 'Added money' });
  wallet.transferArrivesAt = now + 2 * DAY;
};

export const hasDispute: Past = ({ wallet }) => {
  wallet.isDisputed = true;
};

export const hasGrownRich: Past = ({ ledger, funds, now }) => {
  const at = now - 2 * DAY;
  ledger.move({ kind: 'deposit', from: WORLD, to: funds.wallet, cents: 123_451_969, at, name: 'House sold' });
};
