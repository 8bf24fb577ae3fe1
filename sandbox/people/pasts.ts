import { TO_CHECKING, TO_WALLET } from '../money/ledger';
import { setConnectionStatus } from '../money/links';
import type { Open } from '../money/open';
import { SERVICE, WORLD } from '../money/wallet';
import { DAY } from '../time';
import type { MoneyStory } from './person';

type Past = NonNullable<MoneyStory['past']>;

const draw = ({ ledger, funds }: Open, cents: number, at: number) =>
  ledger.move({ kind: 'advance', from: funds.advance, to: funds.wallet, cents, at, name: 'Cash advance' });

/** The user spent everything in the bank but this amount. */
export const hasLeft =
  (cents: number, days = 1) =>
  ({ ledger, wallet, now }: Open) => {
    const from = wallet.accounts[0]!.id;
    const spent = {
      cents: ledger.balance(from) - cents,
      at: now - days * DAY,
      name: 'Dr. Hale',
      category: 'Health',
    };
    ledger.move({ kind: 'bank', from, to: WORLD, ...spent });
  };

/** The user owes a plan fee, a late fee and an advance, and has too little in the bank for any of them. */
export const owes: Past = (state) => {
  const { ledger, funds, now } = state;
  hasLeft(200, 7)(state);
  draw(state, 4000, now - 20 * DAY);
  const [plan, late] = [now - 12 * DAY, now - 5 * DAY];
  ledger.move({
    kind: 'planFee',
    from: funds.planFees,
    to: SERVICE,
    cents: 247,
    at: plan,
    name: 'Plus plan',
  });
  const name = 'Plus plan overdue';
  ledger.move({ kind: 'lateFee', from: funds.lateFees, to: SERVICE, cents: 500, at: late, name });
};

/** The user drew an advance and withdrew everything three days ago. */
export const hasWithdrawn: Past = (state) => {
  const { ledger, funds, wallet, now } = state;
  const at = now - 3 * DAY;
  draw(state, 2000, at);
  const cents = ledger.balance(funds.wallet);
  const to = wallet.accounts[0]!.id;
  ledger.move({ ...TO_CHECKING, from: funds.wallet, to, cents, at });
};

/** A card payment into the wallet is under review. */
export const hasHeld =
  (cents: number): Past =>
  ({ ledger, funds, now }) => {
    const [from, at] = ['fp_visa', now - DAY];
    ledger.move({ kind: 'topUp', from, to: funds.held, cents, at, name: 'Added money by card' });
  };

/** `inactive` until the user signs in to the bank again; `invalid` for good. */
export const hasLostBank =
  (status: 'inactive' | 'invalid'): Past =>
  (state) =>
    setConnectionStatus(state, state.wallet.connections[0]!, status);

export const hasLostBanks: Past = (state) => {
  for (const connection of state.wallet.connections.slice(0, 2))
    setConnectionStatus(state, connection, 'inactive');
};

/** A deposit from the bank, which takes some days to arrive. */
export const hasTransferUnderWay: Past = ({ ledger, funds, wallet, now }) => {
  const from = wallet.accounts[0]!.id;
  ledger.move({ ...TO_WALLET, from, to: funds.wallet, cents: 3000, at: now - DAY });
  wallet.transferArrivesAt = now + 2 * DAY;
};

export const hasDispute: Past = ({ wallet }) => {
  wallet.isDisputed = true;
};

export const hasGrownRich: Past = ({ ledger, funds, now }) => {
  const at = now - 2 * DAY;
  ledger.move({ kind: 'deposit', from: WORLD, to: funds.wallet, cents: 123_451_969, at, name: 'House sold' });
};
