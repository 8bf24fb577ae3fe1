/** @jest-environment node */
import { testSandbox } from '../../../test/sandbox';

const mutation = (name: string, type: string) =>
  `mutation ${name}($input: ${type}) { ${name}(input: $input) }`;
const breakdown = 'query ($input: GetTransactionByIdInput) { getTransactionById(input: $input) }';
const addAccount = 'mutation addAccount($input: AccountInput) { addAccount(input: $input) { success } }';
const sendMoney = mutation('sendMoney', 'sendMoneyInput');

const DAY = 24 * 3600;
const sandbox = testSandbox();

async function signIn(name: string) {
  const { read, send } = await sandbox.signIn(name);
  const list = async (field: string) =>
    (await read(`{ ${field} }`)).map(
      ({ status, offerKey }: Record<string, string>) => `${offerKey} ${status}`,
    );
  return {
    read,
    send,
    summary: () => read('{ fundsSummary }'),
    offers: () => list('getCashboostOffers'),
    history: () => list('getCashboostHistory'),
    async withdraw(amountToTransfer: string) {
      const [{ _id: destinationAccountId }] = await read('{ getAccounts { _id } }');
      return send(mutation('kivoWithdrawal', 'TransferInput'), { amountToTransfer, destinationAccountId });
    },
    link: () =>
      send(addAccount, {
        publicToken: `public-link-sandbox-${Math.random()}`,
        accounts: [{ id: 'acc_prairie_1' }],
        institution: { id: 'ins_prairie' },
      }),
  };
}

test('boosts raise the advance, are drawn first, and don’t have to be repaid', async () => {
  const iris = await signIn('iris');
  expect(await iris.summary()).toMatchObject({
    walletBalance: 48.2,
    brellaBalance: 103,
    withdrawalLimit: 151.2,
    cashboostDetails: { isCashboostAvailable: true, cashboostAmount: 3, isPowerPlayOn: true },
  });
  const past = ['cashflow_boost Used', 'debit_boost Expired', 'bankfees_boost Expired'];
  expect(await iris.history()).toEqual(past);

  expect(await iris.link()).toMatchObject({ success: true });
  expect(await iris.summary()).toMatchObject({
    brellaBalance: 108,
    cashboostDetails: { cashboostAmount: 8 },
  });
  expect(await iris.offers()).toContain('account_boost Unlocked');

  expect(await iris.withdraw('56.20')).toMatchObject({ success: true });
  expect(await iris.summary()).toMatchObject({
    walletBalance: 0,
    brellaBalance: 100,
    duesData: { amount: 0 },
    cashboostDetails: { cashboostAmount: 0 },
  });
  const used = ['No Overdraft or NSF Used', 'account_boost Used'];
  expect((await iris.history()).sort()).toEqual([...past, ...used].sort());
  const [withdrawal] = await iris.read('{ getTransactions(input: { source: "Kivo", limit: 1 }) { _id } }');
  expect(await iris.read(breakdown, { transactionId: withdrawal._id })).toMatchObject({
    amountBreakdown: { walletAmount: 48.2, brellaAmount: 0, cashboostAmount: 8 },
  });
});

test('cancelling a payment returns the boost and the advance that paid for it', async () => {
  const iris = await signIn('iris');
  const { kivoSendTransactionId: transactionId } = await iris.send(sendMoney, {
    amount: 55.2,
    kivoAmount: 48.2,
    brellaAmount: 7,
    method: 'KIVO',
    receiverMode: 'PAYMENT_LINK',
    isPreApproved: true,
    purposeCategory: 'OTHER',
  });
  expect(await iris.summary()).toMatchObject({
    walletBalance: 0,
    brellaBalance: 96,
    duesData: { amount: 4 },
    cashboostDetails: { cashboostAmount: 0 },
  });
  const sent = await iris.read(breakdown, { transactionId });
  expect(sent).toMatchObject({
    amountBreakdown: { walletAmount: 48.2, brellaAmount: 4, cashboostAmount: 3 },
  });
  await iris.send(mutation('cancelSendMoney', 'CancelSendMoneyInput'), {
    internalTransferId: sent.internalTransferId,
  });
  expect(await iris.summary()).toMatchObject({
    walletBalance: 48.2,
    brellaBalance: 103,
    duesData: { amount: 0 },
    cashboostDetails: { cashboostAmount: 3 },
  });
});

test('repaying an advance and paying a plan unlock their boosts; an expired boost no longer counts', async () => {
  const iris = await signIn('iris');
  await iris.withdraw('61.20');
  expect((await iris.summary()).duesData.amount).toBe(10);
  await iris.send(mutation('makeLoanRepayments', 'LoanPaymentInput'), { amount: 4 });
  expect(await iris.offers()).toContain('brella_boost Locked');
  await iris.send(mutation('makeLoanRepayments', 'LoanPaymentInput'), { amount: 6 });
  expect(await iris.offers()).toContain('brella_boost Unlocked');
  expect((await iris.summary()).brellaBalance).toBe(105);

  await sandbox.post('/sandbox/clock', { seconds: 25 * DAY });
  const later = await signIn('iris');
  expect(await later.offers()).toContain('subscription_boost Unlocked');
  const { brellaBalance, cashboostDetails } = await later.summary();
  expect(brellaBalance).toBe(110);
  expect(cashboostDetails).toMatchObject({ isPowerPlayOn: false });
  expect(cashboostDetails).not.toHaveProperty('subText');
  await sandbox.post('/sandbox/clock', { seconds: 15 * DAY });
  const muchLater = await signIn('iris');
  expect(await muchLater.history()).toContain('brella_boost Expired');
  expect((await muchLater.summary()).brellaBalance).toBe(105);
});

test('an advance that is repaid in parts unlocks its boost with the last part', async () => {
  const iris = await signIn('iris');
  await iris.withdraw('61.20');
  await iris.send(mutation('makeLoanRepayments', 'LoanPaymentInput'), { amount: 4 });
  await sandbox.post('/sandbox/clock', { seconds: 40 * DAY });
  // The rest was taken from the bank after two weeks.
  expect(await (await signIn('iris')).offers()).toContain('brella_boost Unlocked');
});
