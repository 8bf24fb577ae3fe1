/** @jest-environment node */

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
