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

const addAccount = 'mutation addAccount($input: AccountInput) { addAccount(input: $input) { success } }';
const attach = `mutation createAttachStripePaymentMethod($input: StripeInput) {
  createAttachStripePaymentMethod(input: $input)
}`;
const withdraw = 'mutation kivoWithdrawal($input: TransferInput) { kivoWithdrawal(input: $input) }';

const { signIn, post } = testSandbox();

async function person(name: string) {
  const { read, send } = await signIn(name);
  const [{ _id: accountId }] = await read('{ getAccounts { _id } }');
  return {
    read,
    send,
    accountId,
    summary: () => read('{ fundsSummary }'),
    link: (bank: string, ...ids: string[]) =>
      send(addAccount, {
        publicToken: `public-link-sandbox-${name}-${bank}`,
        accounts: ids.map((id) => ({ id })),
        institution: { id: bank },
      }),
    async addCard(number: string, forRepayment?: boolean) {
      const { cardNumber, cardExp } = await post('/vault/collect', { cardNumber: number, cardExp: '08/31' });
      const input = { accountId, cardNumber, cardExp: cardExp.replace('/', ' / '), forRepayment };
      return send(attach, input);
    },
    cards: async () =>
      (await read('{ getUserLinkedCards }')).map(
        (card: { lastFour: string; accountLinkStatus: string }) =>
          `${card.lastFour} ${card.accountLinkStatus}`,
      ),
    pay: (amountToTransfer: string, destinationAccountId: string, instantTransfer = false) =>
      send(withdraw, { amountToTransfer, destinationAccountId, instantTransfer }),
  };
}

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
    rex.send(addAccount, {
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

test('another card stands beside the verified one, which counts until it is replaced', async () => {
  const ann = await person('ann');
  expect(await ann.addCard('4242424242424242', true)).toMatchObject({ duplicateCardFound: true });
  await ann.addCard('4111111111111111', true);
  expect(await ann.cards()).toEqual(['4242 verified', '1111 pending']);
  expect((await ann.summary()).cardStatus).toBe('verified');
  await ann.addCard('5555555555554444');
  expect(await ann.cards()).toEqual(['1111 pending', '4444 pending']);

  const uma = await person('uma');
  await uma.addCard('4111111111111111', true);
  expect(await uma.cards()).toEqual(['1111 pending', '4242 failed']);
  await post('/sandbox/clock', { seconds: 2 * 24 * 3600 });
  const later = await person('uma');
  expect((await later.summary()).cardStatus).toBe('verified');
  const inbox = 'query ($input: UserNotificationInput) { userNotifications(input: $input) }';
  const [message] = await later.read(inbox, { page: 1 });
  expect(message).toMatchObject({ title: 'Your card is verified', body: expect.stringContaining('1111') });
});

test('nothing goes instantly to a card that isn’t verified yet', async () => {
  const ann = await person('ann');
  await ann.addCard('4111111111111111');
  const limits = async (user: typeof ann) =>
    (await user.summary()).withdrawalOptions[1].verifiedCards.map(
      ({ withdrawalLimit }: { withdrawalLimit: number }) => withdrawalLimit,
    );
  expect(await limits(ann)).toEqual([0]);
  // The second amount includes an advance.
  for (const amount of ['5', '60'])
    expect((await ann.pay(amount, ann.accountId, true)).error?.message).toMatch('no verified debit card');
  await post('/sandbox/clock', { seconds: 2 * 24 * 3600 });
  const later = await person('ann');
  expect(await limits(later)).toEqual([148.2]);
  expect(await later.pay('60', later.accountId, true)).toMatchObject({ success: true });
});

test.each([
  ['a supported bank after an unsupported one', 'vic', 'ins_harbor', ['acc_harbor_1'], ['4821']],
  ['a savings account', 'nils', 'ins_riverbend', ['acc_riverbend_1'], ['4821']],
  ['both', 'vic', 'ins_juniper', ['acc_juniper_2', 'acc_juniper_1'], ['2255']],
])(
  'after linking %s, money can be withdrawn to each account that is offered',
  async (_, name, bank, ids, masks) => {
    const user = await person(name);
    expect(await user.link(bank, ...ids)).toMatchObject({ success: true });
    const { withdrawalOptions, isPrimaryBankSupported } = await user.summary();
    expect(isPrimaryBankSupported).toBe(true);
    const offered: { _id: string; mask: string }[] = withdrawalOptions[0].banksAccounts;
    expect(offered.map(({ mask }) => mask)).toEqual(masks);
    expect(await user.read('{ getPrimaryBankAccount }')).toMatchObject({ _id: offered[0]!._id });
    const others = (await user.read('{ getAccounts { _id } }')).filter(
      (account: { _id: string }) => !offered.some(({ _id }) => _id === account._id),
    );
    for (const { _id } of others) expect((await user.pay('5', _id)).error).toBeTruthy();
    for (const { _id } of offered) expect(await user.pay('5', _id)).toMatchObject({ success: true });
  },
);

test('a linked savings account doesn’t repeat the pay and the bills of the checking account', async () => {
  const ann = await person('ann');
  const names = async () =>
    (await ann.read('{ getTransactions(input: { limit: 100 }) { name } }')).map(
      ({ name }: { name: string }) => name,
    );
  const before: string[] = await names();
  expect(await ann.link('ins_juniper', 'acc_juniper_2')).toMatchObject({ success: true });
  expect((await names()).sort()).toEqual([...before, 'Opening deposit'].sort());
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
