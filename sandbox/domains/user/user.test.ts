/** @jest-environment node */
import { testSandbox } from '../../../test/sandbox';

const status = '{ getUserAccountsStatus }';
const setChannel =
  'mutation setPreferredChannel($input: UserCommInput) { setPreferredChannel(input: $input) }';
const unlink = 'mutation removeAccount($input: [String]) { removeAccount(accountIds: $input) { deleted } }';

const remove = 'mutation { deactivateUserAccount(confirmDeactivation: true) }';
const restore = 'mutation r($input: Boolean) { reactivateUserAccount(confirmReactivation: $input) }';
const record = '{ getUser { userLoanStatus userAccountStatus kycCheck } }';
const changePlan = 'mutation c($input: UserInput) { changeSubscription(input: $input) }';
const subscribe = 'mutation s($input: StripeInput) { createStripeSubscription(input: $input) }';
const withdraw = 'mutation w($input: TransferInput) { kivoWithdrawal(input: $input) }';
const checkEmail = 'query c($input: EmailPhone) { checkExistingEmailPhone(input: $input) }';
const signUp = 'mutation s($input: cognitoInput) { savePhoneAndSendOtp(input: $input) }';

const DAY = 24 * 3600;

const sandbox = testSandbox();

test('the account status follows the linked accounts; the preferred channel is e-mail or SMS', async () => {
  const token = await sandbox.tokenOf('ann@kivo.test');
  const linked = { checkingAccountsLinked: 1, primaryBankCardStatus: 'verified' };
  expect(await sandbox.read(token, status)).toMatchObject(linked);
  const [{ _id }] = await sandbox.read(token, '{ getAccounts { _id } }');
  await sandbox.send(unlink, [_id], { token });
  expect(await sandbox.read(token, status)).toMatchObject({
    userAccountStatus: 'subscribed',
    checkingAccountsLinked: 0,
    primaryBankCardStatus: null,
  });

  const choose = (channel?: string) => sandbox.send(setChannel, { channel }, { token });
  for (const channel of ['email', 'sms']) expect(await choose(channel)).toMatchObject({ success: true });
  for (const channel of ['pigeon', undefined]) expect((await choose(channel)).error).toBeTruthy();
});

test('a restored account has the status from before its deletion, and no fee for the time between', async () => {
  for (const name of ['ann', 'gus', 'suki']) {
    const user = await sandbox.signIn(name);
    const before = await user.read(record);
    for (const _ of [1, 2]) expect(await user.send(remove)).toMatchObject({ success: true });
    expect(await user.read(record)).toMatchObject({ userLoanStatus: 0, userAccountStatus: 'deactivated' });
    expect(await user.send(restore, true)).toMatchObject({ success: true });
    expect(await user.read(record)).toEqual(before);
  }
  const balance = async (user: { read: (query: string) => Promise<{ accountBalances: number }> }) =>
    (await user.read('{ fundsSummary }')).accountBalances;
  const ann = await sandbox.signIn('ann');
  const before = await balance(ann);
  await ann.send(remove);
  await sandbox.post('/sandbox/clock', { seconds: 29 * DAY });
  const later = await sandbox.signIn('ann');
  expect(await later.send(restore, true)).toMatchObject({ success: true });
  expect(await balance(later)).toBe(before);
});

test('blocked and deleted users who are still signed in on a phone can’t get back in by choosing a plan', async () => {
  for (const name of ['gus', 'ann', 'enzo']) {
    const user = await sandbox.signIn(name);
    if (name !== 'gus') await user.send(remove);
    const before = await user.read(record);
    for (const choosePlan of [changePlan, subscribe])
      await user.send(choosePlan, { subscriptionPlan: 'pro', paymentMethodId: 'card-1' });
    expect(await user.read(record)).toEqual(before);
  }
});

test('after 30 days a deleted user can sign up again, unless they were blocked or owe money', async () => {
  const names = ['ben', 'gus', 'vera'];
  const giftCard = { amountToTransfer: '50', availedAsGiftCard: true, productId: 'reward-1' };
  await (await sandbox.signIn('vera')).send(withdraw, giftCard);
  const contacts = await Promise.all(
    names.map(async (name) => {
      const user = await sandbox.signIn(name);
      const { phoneNumber, email } = await user.read('{ getUser { phoneNumber email } }');
      await user.send(remove);
      return { phoneNumber, email };
    }),
  );
  const known = async () => {
    const found = [];
    for (const { phoneNumber, email } of contacts)
      found.push([
        (await sandbox.send(signUp, { phoneNumber })).phoneFound,
        (await sandbox.send(checkEmail, { email })).emailFound,
      ]);
    return found;
  };
  await sandbox.post('/sandbox/clock', { seconds: 29 * DAY });
  expect(await known()).toEqual(names.map(() => [true, true]));
  await sandbox.post('/sandbox/clock', { seconds: DAY });
  expect(await known()).toEqual([
    [false, false],
    [true, true],
    [true, true],
  ]);
  const tooLate = await (await sandbox.signIn('gus')).send(restore, true);
  expect(tooLate.error?.message).toBe('This account can no longer be restored.');
});

test('deleting an unfinished sign-up deletes its data, so that only users who were refused can’t begin again', async () => {
  const phones = { kim: '+12025550111', quin: '+12025550117' };
  for (const [name, phoneNumber] of Object.entries(phones)) {
    const [user, otherPhone] = [await sandbox.signIn(name), await sandbox.signIn(name)];
    expect(await sandbox.send(signUp, { phoneNumber })).toMatchObject({ phoneFound: true });
    expect(await user.send(remove)).toMatchObject({ success: true });
    expect(await sandbox.send(signUp, { phoneNumber })).toMatchObject({
      phoneFound: false,
      blocked: name === 'quin',
    });
    expect((await otherPhone.send(remove)).error?.message).toBe('jwt expired');
    expect(await user.send('mutation { cognitoSignOut }')).toMatchObject({ success: true });
  }
});
