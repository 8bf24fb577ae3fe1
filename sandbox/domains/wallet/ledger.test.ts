/** @jest-environment node */

import { duesSummary } from '../../money/dues';
import { openFor } from '../../money/openFor';
import { World } from '../../world';
import { transactions } from './transactions';
import { withdrawals } from './withdrawals';

test('a payment between two users is one ledger entry, and each of them sees their own side', () => {
  const world = new World();
  const signIn = (name: string) => {
    const person = world.people.find(({ detail }) => detail.firstName === name)!;
    return {
      state: openFor(world, person),
      context: { world, token: world.signIn(person).IdToken, origin: '' },
    };
  };
  const [ann, ben] = [signIn('Ann'), signIn('Ben')];
  const [from, to] = [ann.state.funds.wallet, ben.state.funds.wallet];
  const payment = { kind: 'payment', from, to, cents: 1250, at: world.now() } as const;
  const { id } = world.ledger.move({ ...payment, name: 'Ben Ortiz', nameForReceiver: 'Ann Lee' });

  const seenBy = ({ context }: typeof ann, search: string) =>
    transactions
      .getTransactions({ input: { search } }, context)
      .filter(({ sourceTransactionId }) => sourceTransactionId === id)
      .map(({ amount }) => amount);
  expect([seenBy(ann, 'ortiz'), seenBy(ben, 'ann'), seenBy(ben, 'ortiz')]).toEqual([[-12.5], [12.5], []]);
  expect([from, to].map((account) => world.ledger.balance(account))).toEqual([3570, 6070]);

  // The payment doesn't count as a withdrawal, so today's withdrawal is still possible.
  const [account] = ann.state.wallet.accounts;
  const input = { amountToTransfer: '5', destinationAccountId: account!.id };
  expect(withdrawals.kivoWithdrawal({ input }, ann.context)).toMatchObject({ success: true });
  expect(() => withdrawals.kivoWithdrawal({ input }, ann.context)).toThrow('daily limit');
  ann.state.wallet.isDisputed = true;
  expect(() => withdrawals.kivoWithdrawal({ input }, ann.context)).toThrow('dispute');
});

test('an advance is overdue from the day after its due date', () => {
  const world = new World();
  const ann = openFor(world, world.people.find(({ detail }) => detail.firstName === 'Ann')!);
  const { wallet: to, advance } = ann.funds;
  const at = new Date(2030, 2, 1, 9).getTime();
  world.ledger.move({ kind: 'advance', from: advance, to, cents: 1000, at, name: 'Cash advance' });
  const duesAt = (day: number, hour: number) =>
    duesSummary({ ...ann, now: new Date(2030, 2, day, hour).getTime() }).userDues;
  expect(duesAt(15, 23)).toMatchObject({ overDueAmount: 0, upcomingDueAmount: 10 });
  expect(duesAt(16, 0)).toMatchObject({ overDueAmount: 10, upcomingDueAmount: 0 });
});
