/** @jest-environment node */
import { testSandbox } from '../../../test/sandbox';

const institutions = '{ getUserInstitutions }';
const status = '{ getUser { plaidStatus checkingAccountsLinked } }';
const askToken = `query getPlaidLinkTokenForUpdate($input: UserInput) {
  getPlaidLinkTokenForUpdate(input: $input)
}`;
const renew =
  'mutation updatePlaidReauthStatus($input: LinkToken) { updatePlaidReauthStatus(input: $input) }';
const unlink = 'mutation removeAccount($input: [String]) { removeAccount(accountIds: $input) { deleted } }';

const { signIn } = testSandbox();

test('a lost connection is restored with its own token, a revoked one is not', async () => {
  const [lea, rex] = [await signIn('lea'), await signIn('rex')];
  const [lost, well] = await lea.read(institutions);
  expect([lost.status, well.status]).toEqual(['inactive', 'active']);
  expect(await lea.read(status)).toMatchObject({ plaidStatus: 'login-required' });

  const { linkToken } = await lea.send(askToken, { accessToken: lost.accessToken });
  expect((await rex.send(renew, { linkToken })).error).toBeTruthy();
  expect(await lea.send(renew, { linkToken })).toMatchObject({ success: true });
  expect((await lea.read(institutions))[0]).toMatchObject({ itemId: lost.itemId, status: 'active' });
  expect(await lea.read(status)).toMatchObject({ plaidStatus: null });

  const [{ accessToken }] = await rex.read(institutions);
  expect(await rex.read(status)).toMatchObject({ plaidStatus: 'token-revoked' });
  for (const token of [accessToken, lost.accessToken])
    expect((await rex.send(askToken, { accessToken: token })).error).toBeTruthy();
});

test('a revoked bank can be linked again, once, and its accounts keep their transactions', async () => {
  const rex = await signIn('rex');
  const accounts = '{ getAccounts { _id mask } }';
  const [before] = await rex.read(accounts);
  const [ended] = await rex.read(institutions);
  const institution = { id: ended.institutionId };
  const { userId } = await rex.read('{ getUser { userId } }');
  const id = before._id.replace(`-${userId}`, '');
  const add = (token: string) =>
    rex.send('mutation addAccount($input: AccountInput) { addAccount(input: $input) { success } }', {
      publicToken: `public-link-sandbox-${token}`,
      accounts: [{ id }],
      institution,
    });
  expect(await add('rex-1')).toMatchObject({ success: true });
  expect(await rex.read(status)).toEqual({ plaidStatus: null, checkingAccountsLinked: 1 });
  const connections = await rex.read(institutions);
  expect(connections).toHaveLength(1);
  expect(connections[0].itemId).not.toBe(ended.itemId);
  expect(await rex.read(accounts)).toEqual([before]);
  expect((await add('rex-2')).error).toMatchObject({ message: 'This account is linked already.' });
});

test('unlinking the last account removes the connection', async () => {
  const lea = await signIn('lea');
  const [{ _id }] = await lea.read('{ getAccounts { _id } }');
  expect((await lea.send(unlink, [_id])).deleted).toBe(true);
  expect(await lea.read(institutions)).toMatchObject([{ name: 'Prairie Credit Union' }]);
  expect(await lea.read(status)).toEqual({ plaidStatus: null, checkingAccountsLinked: 1 });
});

test('each bank has a logo as a PNG', async () => {
  const entries = await (await signIn('ann')).read(
    '{ getInstitution { institution { logo primary_color } } }',
  );
  for (const { institution } of entries) {
    expect(Buffer.from(institution.logo, 'base64').subarray(1, 4).toString()).toBe('PNG');
    expect(institution.primary_color).toMatch(/^#\w{6}$/);
  }
});
