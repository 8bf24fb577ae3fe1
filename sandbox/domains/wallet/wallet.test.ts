/** @jest-environment node */
import { testSandbox } from '../../../test/sandbox';

const summary = '{ fundsSummary }';
const accounts = '{ getAccounts { _id balances { available } cardLinkStatus isPrimary } }';
const cards = '{ getUserLinkedCards }';
const list = `query getTransactions($input: GetTransactionsInput) {
  getTransactions(input: $input) { _id amount name sourceAccountId date }
}`;
const withdraw = 'mutation kivoWithdrawal($input: TransferInput) { kivoWithdrawal(input: $input) }';
const attach = `mutation createAttachStripePaymentMethod($input: StripeInput) {
  createAttachStripePaymentMethod(input: $input)
}`;
const unlink =
  'mutation removeAccount($accountIds: [String]) { removeAccount(accountIds: $accountIds) { deleted } }';

const sandbox = testSandbox();
let token: string;
beforeEach(async () => {
  token = await sandbox.tokenOf('ann@kivo.test');
});

const send = (document: string, input?: unknown) => sandbox.send(document, input, { token });
const read = (query: string, input?: unknown) => sandbox.read(token, query, input);
const cents = (amount: number) => Math.round(amount * 100);
const sum = (items: { amount: number }[]) => items.reduce((all, { amount }) => all + cents(amount), 0);

test('the balances equal the sum of the transactions, before and after a withdrawal', async () => {
  async function balances() {
    const [account] = await read(accounts);
    const { walletBalance, brellaBalance } = await read(summary);
    const all: { amount: number; sourceAccountId: string }[] = await read(list);
    const [inBank, inWallet] = [true, false].map((isBank) =>
      sum(all.filter(({ sourceAccountId }) => (sourceAccountId === account._id) === isBank)),
    );
    expect([inWallet, inBank]).toEqual([cents(walletBalance), cents(account.balances.available)]);
    return { id: account._id, bank: cents(account.balances.available), walletBalance, brellaBalance };
  }
  const before = await balances();
  expect(before).toMatchObject({ walletBalance: 48.2, brellaBalance: 100 });

  // More than the wallet holds, so the rest is drawn from the advance and has to be repaid.
  const input = {
    amountToTransfer: '60.10',
    destinationAccountId: before.id,
    name: 'Varn',
    usersFromSend: [],
  };
  expect(await send(withdraw, input)).toMatchObject({ success: true, amount: 60.1 });
  const after = await balances();
  expect(after).toMatchObject({ bank: before.bank + 6010, walletBalance: 0, brellaBalance: 88.1 });
  expect((await read(summary)).duesData.amount).toBe(11.9);
});

test('a withdrawal is refused if the amount is invalid or too high, or the account belongs to another user', async () => {
  const [{ _id: destinationAccountId }] = await read(accounts);
  const refusal = async (amountToTransfer: string, destination = destinationAccountId) =>
    (await send(withdraw, { amountToTransfer, destinationAccountId: destination })).error;
  for (const amount of ['', '0', '-5', '1e2', '1.005', '148.21']) expect(await refusal(amount)).toBeTruthy();
  expect(await refusal('5', 'acc_elsewhere')).toBeTruthy();
  expect((await read(summary)).walletBalance).toBe(48.2);

  const check =
    'query verifyVelocityCheck($input: velocityCheckInput) { verifyVelocityCheck(input: $input) }';
  const moving = (amount?: string) => send(check, { transactionType: 'SEND', amount });
  expect(await moving()).toMatchObject({ success: true });
  expect(await moving('500.00')).toMatchObject({ success: true });
  expect((await moving('500.01')).error?.message).toMatch('$500 a day');
});

test('users can withdraw once a day and three times a week', async () => {
  const codes: (string | undefined)[] = [];
  for (let day = 0; day < 4; day++) {
    const ann = await sandbox.signIn('ann');
    const [{ _id: destinationAccountId }] = await ann.read(accounts);
    const input = { amountToTransfer: '1', destinationAccountId };
    for (let time = 0; time < 2; time++)
      codes.push((await ann.send(withdraw, input)).error?.extensions?.code);
    await sandbox.post('/sandbox/clock', { seconds: 24 * 3600 });
  }
  const [daily, weekly] = ['DAILY_WITHDRAW_LIMIT_EXCEEDED', 'WEEKLY_WITHDRAW_LIMIT_EXCEEDED'];
  expect(codes).toEqual([undefined, daily, undefined, daily, undefined, weekly, weekly, weekly]);
  const { withdrawalLimit } = await (await sandbox.signIn('ann')).read(summary);
  expect(withdrawalLimit).toBe(145.2);
});

test('a withdrawal is completed even if its response is lost or replaced by a gateway’s error page', async () => {
  const [{ _id: destinationAccountId }] = await read(accounts);
  const lose = { operation: 'kivoWithdrawal', outcome: 'lose', error: { status: 504 } };
  await sandbox.post('/sandbox/next', lose);
  const variables = { input: { amountToTransfer: '5', destinationAccountId } };
  const response = await sandbox.post('/graphql', { query: withdraw, variables }, { Authorization: token });
  expect(response).toMatch('Time-out');
  expect((await read(summary)).walletBalance).toBe(43.2);
});

test('transactions are sorted by date, and can be paged and filtered by text and account', async () => {
  const all: { _id: string; date: string }[] = await read(list);
  expect(all.map(({ date }) => date)).toEqual(
    all
      .map(({ date }) => date)
      .sort()
      .reverse(),
  );
  const pages = [await read(list, { skip: 0, limit: 5 }), await read(list, { skip: 5, limit: 5 })].flat();
  expect(pages).toEqual(all.slice(0, 10));
  const found: { name: string }[] = await read(list, { search: 'payroll' });
  expect(new Set(found.map(({ name }) => name))).toEqual(new Set(['Brightside Payroll']));
  const kivoTransactions = await read(list, { source: 'Kivo' });
  expect(kivoTransactions).toEqual(await read(list, { accountIds: [kivoTransactions[0].sourceAccountId] }));
  expect(await read(list, { accountIds: ['acc_elsewhere'] })).toEqual([]);
});

test('a card belongs to an account, is recognized by its token, and is removed with the account', async () => {
  const [{ _id: accountId }] = await read(accounts);
  const typed = { cardNumber: '5555 5555 5555 4444', cardExp: '08/31' };
  const { cardNumber, cardExp: expiry } = await sandbox.post('/vault/collect', typed);
  const cardExp = expiry.replace('/', ' / ');
  const wrong = await send(attach, { accountId, cardExp, cardNumber: '5555555555554445' });
  expect(wrong.error?.extensions?.code).toBe('INVALID_DEBIT_CARD');
  expect(await send(attach, { accountId, cardExp, cardNumber })).toMatchObject({
    success: true,
    lastFour: '4444',
  });
  expect(await send(attach, { accountId, cardExp, cardNumber })).toMatchObject({
    success: false,
    duplicateCardFound: true,
    linkedToAccountId: accountId,
  });
  expect(await send(attach, { accountId, cardExp, cardNumber, userConsentToReplace: true })).toMatchObject({
    success: true,
  });
  expect(await read(cards)).toMatchObject([{ linkedAccountId: accountId, brand: 'mastercard' }]);

  const variables = { accountIds: [accountId] };
  await sandbox.post('/graphql', { query: unlink, variables }, { Authorization: token });
  expect([await read(accounts), await read(cards)]).toEqual([[], []]);
  expect(await read('{ getUser { checkingAccountsLinked } }')).toEqual({ checkingAccountsLinked: 0 });
});
