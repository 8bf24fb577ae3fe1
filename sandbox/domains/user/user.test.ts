/** @jest-environment node */
import { testSandbox } from '../../../test/sandbox';

const status = '{ getUserAccountsStatus }';
const setChannel =
  'mutation setPreferredChannel($input: UserCommInput) { setPreferredChannel(input: $input) }';
const unlink = 'mutation removeAccount($input: [String]) { removeAccount(accountIds: $input) { deleted } }';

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
