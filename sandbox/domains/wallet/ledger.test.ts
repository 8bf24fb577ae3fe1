/** @jest-environment node */

import { banks } from '../../money/banks';
import { duesSummary, owed } from '../../money/dues';
import { link } from '../../money/links';
import { openFor } from '../../money/openFor';
import { WORLD } from '../../money/wallet';
import { World } from '../../world';
import { inboxOf } from '../inbox/inbox';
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

test('dues that the bank could not pay are taken once, when enough money arrives or another bank is linked', () => {
  const world = new World();
  const signIn = (name: string) =>
    openFor(world, world.people.find(({ detail }) => detail.firstName === name)!);
  const nextDay = (days = 1) => world.moveClock(days * 24 * 3600);
  const taken = (name: string) => {
    const { wallet, ledger } = signIn(name);
    return ledger
      .of(wallet.primary!.id)
      .filter(({ kind }) => kind === 'repayment')
      .map(({ name: title, cents, at }) => [title, cents, at]);
  };

  const [account] = signIn('Wes').wallet.accounts;
  const receive = (cents: number) => {
    const at = world.now();
    world.ledger.move({ kind: 'bank', from: WORLD, to: account!.id, cents, at, name: 'Pay' });
    nextDay();
    return at;
  };
  expect(taken('Wes')).toEqual([]);
  const first = receive(2000);
  const fees = [
    ['Plan fee', 247, first],
    ['Late fee', 500, first],
  ];
  expect(taken('Wes')).toEqual(fees);
  expect([world.ledger.balance(account!.id), owed(signIn('Wes'))]).toEqual([1453, 4000]);
  const second = receive(2547);
  expect(taken('Wes')).toEqual([...fees, ['Advance repayment', 4000, second]]);
  expect(world.ledger.balance(account!.id)).toBe(0);
  expect(duesSummary(signIn('Wes')).duesData.data).toEqual([]);
  const titles = inboxOf(signIn('Wes').person, world.now()).map(({ title }) => title);
  expect(titles).toEqual(
    expect.arrayContaining(['Your plan fee is paid', 'Your late fee is paid', 'Your advance is paid back']),
  );

  // The plan fee of Dev comes due while no bank is linked.
  nextDay(25);
  expect(owed(signIn('Dev'))).toBe(247);
  const dev = signIn('Dev');
  link(dev, banks[0]!);
  nextDay();
  expect(taken('Dev')).toEqual([['Plan fee', 247, dev.now]]);
  expect(duesSummary(signIn('Dev')).duesData.data).toEqual([]);
});
