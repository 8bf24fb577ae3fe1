/** @jest-environment node */
import { testSandbox } from '../../../test/sandbox';

const mutation = (name: string, type: string) =>
  `mutation ${name}($input: ${type}) { ${name}(input: $input) }`;
const deposit = mutation('kivoDeposit', 'WalletInput');
const repay = mutation('makeLoanRepayments', 'LoanPaymentInput');
const withdraw = mutation('kivoWithdrawal', 'TransferInput');
const refund = mutation('refundStripeTransaction', 'RefundStripeTransactionInput');
const giveBack = mutation('refundTransaction', 'RefundTransactionInput');
const refundablePayments = `query getRefundablePaymentsByCard($input: GetRefundablePaymentsByCardInput) {
  getRefundablePaymentsByCard(input: $input)
}`;
const verifyCard = mutation('reVerifyDebitCard', 'CardInput');
const putAway = mutation('updateSwipecard', 'updateSwipecardInput!');
const breakdown = `query getAmountBreakdownForTransferId($input: TransferInput) {
  getAmountBreakdownForTransferId(input: $input)
}`;
const unlink = 'mutation removeAccount($input: [String]) { removeAccount(accountIds: $input) { deleted } }';

const sandbox = testSandbox();

async function signIn(name: string) {
  const { read, send } = await sandbox.signIn(name);
  const [{ _id: account }] = await read('{ getAccounts { _id } }');
  return {
    account,
    read,
    send,
    summary: () => read('{ fundsSummary }'),
    bank: async () => (await read('{ getAccounts { balances { available } } }'))[0].balances.available,
  };
}

test('dues are paid in parts; a deposit pays them first, and its breakdown shows the parts', async () => {
  const wes = await signIn('wes');
  const { walletBalance, duesData, userDues } = await wes.summary();
  expect(duesData.amount).toBe(47.47);
  expect(userDues).toMatchObject({ subscriptionDueAmount: 2.47, lateFeeAmount: 5, overDueAmount: 40 });
  expect((await wes.send(unlink, [wes.account])).error?.extensions?.code).toBe('DUES_PENDING');

  expect((await wes.send(repay, { amount: 47.48 })).error).toBeTruthy();
  expect(await wes.send(repay, { amount: 1.5 })).toMatchObject({ success: true });
  expect(await wes.bank()).toBe(0.5);
  const { referralCode } = await wes.read('{ getUser { referralCode } }');
  await sandbox.post(`/app/pay/${referralCode}/?paymentType=deposit&amount=8.97&card=fp_visa`);
  const after = await wes.summary();
  expect(after.duesData.data).toMatchObject([{ categoryName: 'Brella dues', amount: 37 }]);
  expect(after.brellaBalance).toBe(63);
  expect(after.walletBalance).toBe(walletBalance);

  const uma = await signIn('uma');
  const bank = await uma.bank();
  expect(await uma.summary()).toMatchObject({ duesData: { amount: 20 }, walletBalance: 0 });
  expect((await uma.send(deposit, { amount: 9999 })).error).toBeTruthy();
  const { transferId } = await uma.send(deposit, { amount: 33.5 });
  expect(await uma.read(breakdown, { transferId })).toEqual({
    amountBreakdown: { totalDuesPaid: 20, addedToWallet: 13.5, varnDueAmount: 20 },
  });
  const paid = { duesData: { amount: 0, data: [] }, brellaBalance: 100, walletBalance: 13.5 };
  expect(await uma.summary()).toMatchObject(paid);
  expect(await uma.bank()).toBeCloseTo(bank - 33.5, 5);
  expect((await uma.send(unlink, [uma.account])).deleted).toBe(true);
  expect((await wes.send(breakdown, { transferId })).error).toBeTruthy();
});

test('an advance is repaid from the bank on its day, once, and stays open as long as money is missing there', async () => {
  const budget = 'query q($input: GetPfmHomeInput) { getPfmHome(input: $input) }';
  const messages = 'query q($input: UserNotificationInput) { userNotifications(input: $input) }';
  const day = 24 * 3600;
  const giftCard = { availedAsGiftCard: true, productId: 'reward-1' };
  for (const name of ['ann', 'vera']) {
    const { send } = await signIn(name);
    expect(await send(withdraw, { amountToTransfer: '50', ...giftCard })).toMatchObject({ success: true });
  }
  await sandbox.post('/sandbox/clock', { seconds: 13 * day });
  let ann = await signIn('ann');
  const bank = await ann.bank();
  expect((await ann.summary()).userDues).toMatchObject({ upcomingDueAmount: 1.8, overDueAmount: 0 });
  const refDate = new Date(Date.now() + 13 * day * 1000).toISOString().slice(0, 10);
  const { upcomingSpends } = await ann.read(budget, { refDate });
  expect(upcomingSpends.spends).toContainEqual(
    expect.objectContaining({ name: 'Advance repayment', amount: -1.8 }),
  );

  await sandbox.post('/sandbox/clock', { seconds: 2 * day });
  const vera = await signIn('vera');
  expect((await vera.summary()).userDues).toMatchObject({ overDueAmount: 1.8 });
  expect(await vera.read('{ getUser { hasPendingPayments } }')).toEqual({ hasPendingPayments: true });
  const input = { amountToTransfer: '20', destinationAccountId: vera.account };
  expect(await vera.send(withdraw, input)).toMatchObject({ success: true });
  expect((await vera.summary()).userDues).toMatchObject({ overDueAmount: 0, upcomingDueAmount: 20 });
  expect(await vera.bank()).toBe(19.2);

  // Two more months pass at once. Everything is still booked on its own day, and only once.
  await sandbox.post('/sandbox/clock', { seconds: 60 * day });
  ann = await signIn('ann');
  expect(await ann.summary()).toMatchObject({
    duesData: { amount: 0 },
    brellaBalance: 100,
    walletBalance: 0,
  });
  const since = (await ann.read('{ getTransactions(input: { limit: 10 }) { name amount date } }')).filter(
    ({ date }: { date: string }) => Date.parse(date) > Date.now() + day * 1000,
  );
  const repaid = since.filter(({ amount }: { amount: number }) => amount === -1.8);
  expect(repaid).toMatchObject([{ name: 'Advance repayment' }]);
  expect((Date.parse(repaid[0].date) - Date.now()) / 1000 / day).toBeCloseTo(14, 1);
  const fees = since.filter(({ amount }: { amount: number }) => amount === -2.47).length;
  expect(await ann.bank()).toBeCloseTo(bank - 1.8 - 2.47 * fees, 2);
  expect(await ann.read(messages, { page: 1 })).toContainEqual(
    expect.objectContaining({ title: 'Your advance is paid back' }),
  );
});

test('a gift card is paid like a withdrawal and opens under its link', async () => {
  const ann = await signIn('ann');
  const input = { amountToTransfer: '60.1', availedAsGiftCard: true, productId: 'reward-1' };
  expect((await ann.send(withdraw, { ...input, productId: '' })).error).toBeTruthy();
  const { amount, rewardLink } = await ann.send(withdraw, input);
  expect(amount).toBe(60.1);
  expect(await ann.summary()).toMatchObject({
    walletBalance: 0,
    brellaBalance: 88.1,
    giftCards: [{ amount: 60.1 }],
  });
  const { pathname, search } = new URL(rewardLink);
  expect(await sandbox.get(pathname + search)).toMatch('$60.10');
  expect(await sandbox.get(`${pathname}?code=0000`)).toBe('Nothing here');
});

test('the advance pays for gift cards only with a linked bank and a verified card; a user can buy $500 a day', async () => {
  const buy = async (name: string, amountToTransfer = '20') => {
    const input = { amountToTransfer, availedAsGiftCard: true, productId: 'reward-1' };
    const { error, amount } = await (await sandbox.signIn(name)).send(withdraw, input);
    return error?.message ?? amount;
  };
  expect(await buy('dev')).toBe('Please link a bank account to use your cash advance.');
  expect(await buy('uma')).toBe('You can use your cash advance once your debit card is verified.');
  expect(await buy('nils')).toBe(20);
  const uma = await signIn('uma');
  const toBank = { amountToTransfer: '20', destinationAccountId: uma.account };
  expect((await uma.send(withdraw, toBank)).error?.message).toMatch('once your debit card is verified');
  expect(await buy('maximiliana', '480.01')).toBe(480.01);
  expect(await buy('maximiliana')).toMatch('$500 a day');
});

test.each([
  ['reward-1', '4.99', 'This gift card is sold for $5 to $500.'],
  ['reward-1', '500.01', 'This gift card is sold for $5 to $500.'],
  ['reward-3', '20', 'This gift card is sold for $10, $25 or $50.'],
  ['reward-999', '20', 'Please choose a gift card.'],
])('%s can’t be bought for $%s, and nothing is paid', async (productId, amountToTransfer, message) => {
  const ann = await signIn('ann');
  const input = { amountToTransfer, productId, availedAsGiftCard: true };
  expect((await ann.send(withdraw, input)).error?.message).toBe(message);
  expect(await ann.summary()).toMatchObject({ walletBalance: 48.2, giftCards: [] });
});

test('a card payment settles dues, can be spent but not withdrawn, and is refunded to its card', async () => {
  const wes = await signIn('wes');
  const { referralCode } = await wes.read('{ getUser { referralCode } }');
  const page = `/app/pay/${referralCode}/?paymentType=deposit`;
  const pay = async (amount: string, card: string) =>
    new URL(await sandbox.post(`${page}&amount=${amount}&card=${card}`), 'http://sandbox').searchParams;
  expect(await sandbox.get(`${page}&amount=67.47`)).toMatch('$67.47');

  const before = await wes.summary();
  const transferId = (await pay('67.47', 'fp_mastercard')).get('transferId');
  expect(await wes.read(breakdown, { transferId })).toEqual({
    amountBreakdown: { totalDuesPaid: 47.47, addedToWallet: 20, varnDueAmount: 47.47 },
  });
  const after = await wes.summary();
  expect(after.walletBalance).toBeCloseTo(before.walletBalance + 20, 5);
  const kivoTransactions = await wes.read(
    '{ getTransactions(input: { source: "Kivo", limit: 5 }) { amount } }',
  );
  expect(kivoTransactions.map(({ amount }: { amount: number }) => amount)).toEqual([
    20, -40, -5, -2.47, 47.47,
  ]);
  // The repaid advance can be drawn again. The money from the card can't be withdrawn.
  expect(after.withdrawalLimit).toBeCloseTo(before.withdrawalLimit + 40, 5);

  const { type, fingerprint, brand } = after.withdrawalOptions.at(-1);
  expect({ type, brand }).toEqual({ type: 'Refund', brand: 'mastercard' });
  const [payment] = await wes.read(refundablePayments, { cardFingerprint: fingerprint });
  expect(payment.amount).toBe(20);
  const input = { paymentIntentIds: [payment.paymentIntentId], cardFingerprint: fingerprint };
  expect((await wes.send(giveBack, { ...input, cardFingerprint: 'fp_visa' })).error).toBeTruthy();
  expect(await wes.send(giveBack, input)).toMatchObject({ success: true });
  expect((await wes.send(giveBack, input)).error).toBeTruthy();
  expect((await wes.summary()).walletBalance).toBe(before.walletBalance);

  const refused = await pay('10', 'fp_risky');
  expect([refused.get('inReview'), refused.get('cardLast4'), refused.get('amount')]).toEqual([
    ...['true', '9235', '10.00'],
  ]);
  expect((await wes.summary()).walletBalance).toBe(before.walletBalance);
});

test('if only a card payment is left, its refund is offered in place of a withdrawal', async () => {
  const sam = await signIn('sam');
  await sam.send(withdraw, { amountToTransfer: '48.20', destinationAccountId: sam.account });
  const { referralCode } = await sam.read('{ getUser { referralCode } }');
  await sandbox.post(`/app/pay/${referralCode}/?amount=12&card=fp_visa`);
  const { withdrawalLimit, walletBalance, refundableSinglePayment } = await sam.summary();
  expect([withdrawalLimit, walletBalance]).toEqual([0, 12]);
  expect(refundableSinglePayment).toMatchObject({ amount: 12, brand: 'visa', last4: '4242' });
});

test('of several card payments, only those that the balance still covers can be refunded', async () => {
  const mara = await signIn('mara');
  const sent = await mara.send(mutation('sendMoney', 'sendMoneyInput'), {
    amount: 110,
    kivoAmount: 110,
    method: 'KIVO',
    receiverMode: 'CONTACT',
    isPreApproved: true,
    phone: '2025550102',
    name: 'Ben',
  });
  expect(sent.status).toBe('send_processed');
  const { walletBalance, withdrawalOptions } = await mara.summary();
  expect(walletBalance).toBe(28.5);
  const offers = withdrawalOptions.filter(({ type }: { type: string }) => type === 'Refund');
  expect(offers).toMatchObject([
    { title: 'VISA 4242', withdrawalLimit: 10.1 },
    { title: 'MASTERCARD 4444', withdrawalLimit: 15 },
  ]);
  for (const { fingerprint: cardFingerprint, withdrawalLimit } of offers) {
    const payments: { paymentIntentId: string; amount: number; status: string }[] = await mara.read(
      refundablePayments,
      { cardFingerprint },
    );
    const open = payments.filter(({ status }) => !status);
    expect(open.map(({ amount }) => amount)).toEqual([withdrawalLimit]);
    const input = { paymentIntentIds: open.map(({ paymentIntentId }) => paymentIntentId), cardFingerprint };
    expect(await mara.send(giveBack, input)).toMatchObject({ success: true });
  }
});

test('a card payment under review blocks the account until it is refunded, once', async () => {
  const tia = await signIn('tia');
  expect(await tia.summary()).toMatchObject({ flaggedForReview: true, flaggedForReviewAmount: 25 });
  const toBank = { amountToTransfer: '5', destinationAccountId: tia.account };
  expect((await tia.send(withdraw, toBank)).error).toBeTruthy();

  const payments = () =>
    tia.read('{ getTransactions(input: { source: "Kivo" }) { txnStatus sourceTransactionId } }');
  const held = (await payments()).find(({ txnStatus }: { txnStatus: string }) => txnStatus === 'inReview');
  const input = { sessionId: held.sourceTransactionId };
  expect((await (await signIn('ann')).send(refund, input)).error).toBeTruthy();
  expect(await tia.send(refund, input)).toMatchObject({ success: true });
  expect((await tia.send(refund, input)).error).toBeTruthy();
  expect(await tia.summary()).toMatchObject({ flaggedForReview: false, flaggedForReviewAmount: 0 });
  expect(await payments()).toContainEqual({ ...held, txnStatus: 'refunded' });
  expect(await tia.send(withdraw, toBank)).toMatchObject({ success: true });
});

test('a withdrawal appears with its note in both accounts, and each names the other', async () => {
  const ann = await signIn('ann');
  const input = { amountToTransfer: '5', destinationAccountId: ann.account, note: 'For the rent' };
  await ann.send(withdraw, input);
  const rows = await ann.read('{ getTransactions(input: { limit: 2 }) { _id name } }');
  expect(rows).toMatchObject([{ name: 'From Kivo' }, { name: 'To checking' }]);
  const one = 'query ($input: GetTransactionByIdInput) { getTransactionById(input: $input) }';
  const details = rows.map(({ _id }: { _id: string }) => ann.read(one, { transactionId: _id }));
  expect(await Promise.all(details)).toMatchObject([{ note: input.note }, { note: input.note }]);
});

test('verifying a failed card again takes two days', async () => {
  const uma = await signIn('uma');
  expect(await uma.summary()).toMatchObject({ cardStatus: 'failed', cardFailureCount: 1, walletBalance: 0 });
  const instant = { amountToTransfer: '5', destinationAccountId: uma.account, instantTransfer: true };
  expect((await uma.send(withdraw, instant)).error).toBeTruthy();
  expect(await uma.send(verifyCard, { cardId: 'card-1' })).toMatchObject({ success: true });
  expect((await uma.send(verifyCard, { cardId: 'card-1' })).error).toBeTruthy();
  expect((await uma.summary()).cardStatus).toBe('pending');
  await sandbox.post('/sandbox/clock', { seconds: 2 * 24 * 3600 });
  // The card of Cleo was already being checked when the sandbox started.
  for (const name of ['uma', 'cleo'])
    expect((await (await signIn(name)).summary()).cardStatus).toBe('verified');
});

test('the withdrawal options contain the accounts, the cards and the available amount', async () => {
  const ann = await signIn('ann');
  const destinationAccountId = ann.account;
  const options = async () => (await ann.summary()).withdrawalOptions;
  expect(await options()).toMatchObject([
    { type: 'ACH', withdrawalLimit: 148.2, banksAccounts: [{ _id: destinationAccountId }] },
    { type: 'Instant', verifiedCards: [{ lastFour: '4242', bankAccount: { _id: destinationAccountId } }] },
    { type: 'giftCard', slug: 'giftCard' },
  ]);
  await ann.send(deposit, { amount: 450 });
  await ann.send(withdraw, { amountToTransfer: '420', destinationAccountId });
  expect((await options())[0].withdrawalLimit).toBe(178.2);

  const vic = await signIn('vic');
  expect((await vic.summary()).isPrimaryBankSupported).toBe(false);
  const toOldMill = { amountToTransfer: '5', destinationAccountId: vic.account };
  expect((await vic.send(withdraw, toOldMill)).error).toBeTruthy();
});

test('dismissing a banner hides it for that user only', async () => {
  const [ann, ben] = [await signIn('ann'), await signIn('ben')];
  const ids = async ({ summary }: typeof ann) =>
    (await summary()).swipecards.map(({ _id }: { _id: string }) => _id);
  expect(await ids(ann)).toEqual(['budget', 'gift-cards']);
  await ann.send(putAway, { swipecard: { _id: 'budget' } });
  expect([await ids(ann), await ids(ben)]).toEqual([['gift-cards'], ['budget', 'gift-cards']]);
});
