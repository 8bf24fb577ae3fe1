/** @jest-environment node */
import { testSandbox } from '../../../test/sandbox';
import { advanceLeft } from '../../money/boosts';
import { openFor } from '../../money/openFor';
import { World } from '../../world';
import { advance } from '../advance/resolvers';
import { inboxOf } from '../inbox/inbox';
import { plans } from './resolvers';

const manage = 'mutation { manageSubscription }';
const subscribe =
  'mutation createStripeSubscription($input: StripeInput) { createStripeSubscription(input: $input) }';
const change = 'mutation changeSubscription($input: UserInput) { changeSubscription(input: $input) }';
const evaluate = 'mutation evalUserQualification { evalUserQualification }';
const record = `{ getUser {
  subscriptionPlan subscriptionFees userLoanStatus userAccountStatus freeTrialAvailed freeTrialEndDate
} }`;
const transactions = `query getTransactions($input: GetTransactionsInput) {
  getTransactions(input: $input) { amount name }
}`;
const DAY = 24 * 3600;
const card = { paymentMethodId: 'card-1', balanceCheckOverride: true };

const sandbox = testSandbox();
const daysFromNow = (date: string) => (Date.parse(date) - Date.now()) / (DAY * 1000);

async function person(name: string) {
  const { send, read } = await sandbox.signIn(name);
  return {
    send,
    read,
    funds: () => read('{ fundsSummary }'),
    fees: async () =>
      (await read(transactions, { search: 'Kivo' }))
        .filter((entry: { name: string }) => entry.name.endsWith('plan'))
        .map((entry: { amount: number }) => entry.amount),
  };
}

test('a paid plan needs a debit card and charges its account each month, even below zero', async () => {
  const orla = await person('orla');
  expect(await orla.send(manage)).toMatchObject({ subscription: { status: 'INACTIVE' } });
  const before = (await orla.funds()).accountBalances;
  expect(before).toBe(1.8);

  const { error } = await orla.send(change, { subscriptionPlan: 'plus' });
  expect(error?.message).toBe('There is no plan to change yet.');
  const plus = { subscriptionPlan: 'plus', microVarn: false };
  expect((await orla.send(subscribe, { ...card, subscriptionPlan: 'gold' })).error).toBeTruthy();
  for (const paymentMethodId of [undefined, 'card-2'])
    expect(await orla.send(subscribe, { ...plus, paymentMethodId })).toMatchObject({ success: false });
  expect(await orla.fees()).toEqual([]);

  expect(await orla.send(subscribe, { ...plus, ...card })).toMatchObject({ success: true });
  expect(await orla.send(subscribe, { ...plus, ...card })).toMatchObject({
    success: false,
    message: 'Subscription already created',
  });
  expect(await orla.fees()).toEqual([-2.47]);
  expect((await orla.funds()).accountBalances).toBe(-0.67);

  await sandbox.post('/sandbox/clock', { seconds: 32 * DAY });
  expect(await (await person('orla')).fees()).toEqual([-2.47, -2.47]);
});

test('a trial is free for a month, and the first fee is due when it ends', async () => {
  const rae = await person('rae');
  const input = { ...card, freeTrial: true, subscriptionPlan: 'plus' };
  expect(await rae.send(subscribe, input)).toMatchObject({ success: true });
  const user = await rae.read(record);
  expect(user).toMatchObject({
    subscriptionPlan: 'plus',
    subscriptionFees: '2.47',
    userLoanStatus: 3,
    userAccountStatus: 'subscribed',
    freeTrialAvailed: true,
  });
  expect(daysFromNow(user.freeTrialEndDate)).toBeGreaterThan(27.9);
  expect(daysFromNow(user.freeTrialEndDate)).toBeLessThan(31.1);
  expect(await rae.send(change, { subscriptionPlan: 'pro' })).toMatchObject({ success: true });
  expect(await rae.fees()).toEqual([]);

  const { subscription } = await rae.send(manage);
  expect(subscription).toMatchObject({ status: 'ACTIVE', nextPaymentDate: user.freeTrialEndDate });
  await sandbox.post('/sandbox/clock', { seconds: 32 * DAY });
  const later = await person('rae');
  expect(await later.fees()).toEqual([-9.97]);
  const renewed = (await later.send(manage)).subscription;
  expect(renewed.startDate).toBe(subscription.startDate);
  expect(daysFromNow(renewed.nextPaymentDate)).toBeGreaterThan(58);
});

test.each([
  ['change', change],
  ['subscription', subscribe],
])('the free plan has no fees until a %s starts a paid one', async (_, mutation) => {
  const orla = await person('orla');
  await orla.send(subscribe, { microVarn: true, subscriptionPlan: 'basic' });
  expect((await orla.send(manage)).subscription.nextPaymentDate).toBeUndefined();
  const input = { subscriptionPlan: 'pro', ...(mutation === subscribe && card) };
  expect(await orla.send(mutation, input)).toMatchObject({ success: true });
  expect(await orla.fees()).toEqual([-9.97]);
  expect((await orla.send(manage)).subscription).toMatchObject({
    subscriptionFees: '9.97',
    nextPaymentDate: expect.any(String),
  });
});

test('the cash advance needs a user who may have it and who asks for it, with the plan or later', async () => {
  const plus = { ...card, subscriptionPlan: 'plus' };
  const suki = await person('suki');
  expect(await suki.read(evaluate)).toMatchObject({ userLoanStatus: 9 });
  const cases = [
    { user: suki, input: plus, status: 3, advance: [false, 0] },
    { user: await person('rae'), input: { ...plus, availBrella: true }, status: 3, advance: [false, 0] },
    { user: await person('enzo'), input: { ...plus, availBrella: true }, status: 3, advance: [true, 100] },
    { user: await person('sam'), input: { ...plus, availBrella: true }, status: 1, advance: [false, 0] },
  ];
  for (const { user, input, status, advance } of cases) {
    expect(await user.send(subscribe, input)).toMatchObject({ success: true });
    expect(await user.read(record)).toMatchObject({ userLoanStatus: status, subscriptionPlan: 'plus' });
    const { brellaEnabled, brellaBalance } = await user.funds();
    expect([brellaEnabled, brellaBalance]).toEqual(advance);
  }

  const zane = await person('zane');
  expect(await zane.funds()).toMatchObject({ brellaEnabled: false, brellaBalance: 0 });
  await zane.send(change, { subscriptionPlan: 'pro', availBrella: true });
  expect(await zane.funds()).toMatchObject({ brellaEnabled: true, brellaBalance: 51 });
});

/** A user who has signed up in the app. `advanceOf` returns the available cash advance and the count of messages about it. */
function newUser(differences = {}) {
  const world = new World();
  const user = world.people.find(({ detail }) => detail.firstName === 'Orla')!;
  user.getsAdvanceWithPlan = true;
  Object.assign(user.detail, differences);
  const context = { world, token: world.signIn(user).IdToken, origin: '' };
  const advanceOf = () => [
    advanceLeft(openFor(world, user)),
    inboxOf(user, world.now()).filter(({ title }) => title?.startsWith('Brella')).length,
  ];
  return { context, advanceOf };
}

test.each([
  ['subscription', plans.createStripeSubscription],
  ['change', plans.changeSubscription],
])('new users have the cash advance, and a message about it, after the %s to a paid plan', (_, pay) => {
  const { context, advanceOf } = newUser();
  plans.createStripeSubscription({ input: { microVarn: true } }, context);
  expect(advanceOf()).toEqual([0, 0]);
  pay({ input: { ...card, subscriptionPlan: 'plus' } }, context);
  expect(advanceOf()).toEqual([100_00, 1]);
  plans.changeSubscription({ input: { subscriptionPlan: 'pro' } }, context);
  expect(advanceOf()).toEqual([100_00, 1]);
});

test('new users who qualify after they have paid for a plan have the cash advance then', () => {
  const { context, advanceOf } = newUser({ userLoanStatus: 1, unlockedLoanAmount: 0 });
  plans.createStripeSubscription({ input: { ...card, subscriptionPlan: 'plus' } }, context);
  expect(advanceOf()).toEqual([0, 0]);
  advance.evalUserQualification({}, context);
  expect(advanceOf()).toEqual([100_00, 1]);
});

test('a plan without the cash advance has none until the user switches it on', async () => {
  const enzo = await person('enzo');
  expect(await enzo.funds()).toMatchObject({ brellaEnabled: true });
  expect(await enzo.send(subscribe, { ...card, subscriptionPlan: 'pro' })).toMatchObject({ success: true });
  expect(await enzo.funds()).toMatchObject({ brellaEnabled: false, brellaBalance: 0 });
  await enzo.send(change, { subscriptionPlan: 'pro', availBrella: true });
  expect(await enzo.funds()).toMatchObject({ brellaEnabled: true, brellaBalance: 100 });
});
