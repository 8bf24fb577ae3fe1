/** @jest-environment node */
import { testSandbox } from '../../../test/sandbox';

const manage = 'mutation { manageSubscription }';
const subscribe =
  'mutation createStripeSubscription($input: StripeInput) { createStripeSubscription(input: $input) }';
const change = 'mutation changeSubscription($input: UserInput) { changeSubscription(input: $input) }';
const readUser = `{ getUser {
  subscriptionPlan subscriptionFees userLoanStatus userAccountStatus freeTrialAvailed freeTrialEndDate
} }`;
const DAY = 24 * 3600;

const sandbox = testSandbox();
let token: string;
const signIn = async () => {
  token = await sandbox.tokenOf('rae@kivo.test');
};
beforeEach(signIn);
const send = (document: string, input?: unknown) => sandbox.send(document, input, { token });
const daysFromNow = (date: string) => (Date.parse(date) - Date.now()) / (DAY * 1000);

test('a free trial lasts a month, and the first payment is due at its end, then monthly', async () => {
  expect(await send(manage)).toMatchObject({ subscription: { status: 'INACTIVE' } });
  expect((await send(change, { subscriptionPlan: 'plus' })).error).toBeTruthy();
  expect((await send(subscribe, { freeTrial: true, subscriptionPlan: 'gold' })).error).toBeTruthy();

  const input = { freeTrial: true, subscriptionPlan: 'plus', balanceCheckOverride: true };
  expect(await send(subscribe, input)).toMatchObject({ success: true });
  expect(await send(subscribe, input)).toMatchObject({
    ...{ success: false, message: 'Subscription already created' },
  });
  const user = await send(readUser);
  expect(user).toMatchObject({
    ...{ subscriptionPlan: 'plus', subscriptionFees: '2.47', userLoanStatus: 3 },
    ...{ userAccountStatus: 'subscribed', freeTrialAvailed: true },
  });
  expect(daysFromNow(user.freeTrialEndDate)).toBeGreaterThan(27.9);
  expect(daysFromNow(user.freeTrialEndDate)).toBeLessThan(31.1);

  const { subscription } = await send(manage);
  expect(subscription).toMatchObject({ status: 'ACTIVE', nextPaymentDate: user.freeTrialEndDate });
  await sandbox.post('/sandbox/clock', { seconds: 32 * DAY });
  await signIn();
  const later = (await send(manage)).subscription;
  expect(later.startDate).toBe(subscription.startDate);
  expect(daysFromNow(later.nextPaymentDate)).toBeGreaterThan(58);
});

test('the free plan has no trial and no payment, until it is changed for a paid one', async () => {
  await send(subscribe, { microVarn: true, subscriptionPlan: 'basic' });
  expect((await send(manage)).subscription.nextPaymentDate).toBeUndefined();
  expect(await send(change, { subscriptionPlan: 'pro', availBrella: true })).toMatchObject({ success: true });
  expect((await send(manage)).subscription).toMatchObject({
    ...{ subscriptionFees: '9.97', nextPaymentDate: expect.any(String) },
  });
});
