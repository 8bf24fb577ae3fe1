/** @jest-environment node */
import { testSandbox } from '../../../test/sandbox';

const sandbox = testSandbox();

type Signed = Awaited<ReturnType<typeof sandbox.signIn>>;
interface Sent {
  kivoSendTransactionId: string;
}

const send = `mutation ($input: sendMoneyInput) { sendMoney(input: $input) }`;
const mutation = (name: string, type: string) => `mutation ($input: ${type}) { ${name}(input: $input) }`;
const cancel = mutation('cancelSendMoney', 'CancelSendMoneyInput');
const open = mutation('receiveMoneyViaEmailSMS', 'ReceiveMoneyInput');
const receive = mutation('receiveMoney', 'ReceiveMoneyApiInput');
const ask = mutation('requestSendMoneyApproval', 'TransferApprovalInput');
const approve = mutation('approveSendMoney', 'TransferApprovalInput');
const decline = mutation('sendMoneyDecline', 'TransferApprovalInput');
const inbox = 'query ($input: UserNotificationInput) { userNotifications(input: $input) }';
const one = `query ($input: GetTransactionByIdInput) { getTransactionById(input: $input) }`;

const payment = {
  amount: 20,
  kivoAmount: 15,
  brellaAmount: 5,
  otherAmount: 0,
  method: 'KIVO',
  receiverMode: 'CONTACT',
  isPreApproved: true,
  phone: '2025550102',
  name: 'Ben',
};

/** The user's wallet balance and what is left of the cash advance. */
async function moneyOf({ read }: Signed): Promise<number[]> {
  const { walletBalance, brellaBalance } = await read('{ fundsSummary }');
  return [walletBalance, brellaBalance];
}
/** The id for all actions on a payment. Its response only has the id of the sender's transaction. */
const transferIdOf = async ({ read }: Signed, { kivoSendTransactionId: transactionId }: Sent) =>
  (await read(one, { transactionId })).internalTransferId as string;
const both = async () => [await sandbox.signIn('ann'), await sandbox.signIn('ben')] as const;
const later = (hours: number) => sandbox.post('/sandbox/clock', { seconds: hours * 3600 });

test('a pre-approved payment to a user arrives at once, and both sides see it', async () => {
  const [ann, ben] = await both();
  const sent = await ann.send(send, { ...payment, note: 'Lunch' });
  expect(sent).toMatchObject({ status: 'send_processed', amount: 20, isPreApproved: true });
  expect([await moneyOf(ann), await moneyOf(ben)]).toEqual([
    [33.2, 95],
    [68.2, 100],
  ]);
  const message = { title: 'You received money', body: 'Ann Lee paid you $20.', status: 'unread' };
  expect((await ben.read(inbox, { page: 1 }))[0]).toMatchObject(message);
  const transactionId = sent.kivoSendTransactionId;
  expect(await ann.read(one, { transactionId })).toMatchObject({
    name: 'Ben Ortiz',
    amount: -20,
    fundType: 'Kivo-send',
    txnStatus: 'processed',
    note: 'Lunch',
    amountBreakdown: { walletAmount: 15, brellaAmount: 5 },
  });
  const [{ _id }] = await ben.read('{ getTransactions(input: { source: "Kivo", limit: 1 }) { _id } }');
  const seen = await ben.read(one, { transactionId: _id });
  expect(seen).toMatchObject({ name: 'Ann Lee', amount: 20, fundType: 'Kivo-receive' });
  expect(await ben.read(one, { transactionId: seen.sourceTransactionId })).toEqual(seen);
  const cara = await sandbox.signIn('cara');
  expect(await cara.send(one, { transactionId })).toEqual({
    error: expect.objectContaining({ message: 'There is no such transaction.' }),
  });
  expect(await ann.send(cancel, { internalTransferId: await transferIdOf(ann, sent) })).toMatchObject({
    error: { message: 'This payment was received already.' },
  });
});

test.each([
  ['parts that do not add up', { kivoAmount: 16 }, 'do not add up'],
  ['fractions of a cent', { amount: 20.000000000000004 }, 'valid amount'],
  ['more than the wallet holds', { amount: 60, kivoAmount: 55 }, 'Kivo balance is too low'],
  ['more than the advance', { amount: 120, kivoAmount: 15, brellaAmount: 105 }, 'advance does not cover'],
  ['a card that paid nothing in', { kivoAmount: 10, otherAmount: 5 }, 'by card did not arrive'],
  ['oneself', { phone: '+12025550101' }, 'pay yourself'],
  ['a number in another form', { phone: '202-555-0102' }, 'no phone number'],
  ['nobody', { phone: undefined }, 'who gets the money'],
])('%s is refused, and nothing moves', async (_, change, message) => {
  const ann = await sandbox.signIn('ann');
  const { error } = await ann.send(send, { ...payment, ...change });
  expect(error?.message).toContain(message);
  expect(await moneyOf(ann)).toEqual([48.2, 100]);
});

test('users find others by tag and number, but not themselves', async () => {
  const find = 'query ($input: VarnHandleInput) { searchKivoTag(input: $input) { success } }';
  const [ann, ben] = [await sandbox.signIn('ann'), await sandbox.signIn('ben')];
  for (const input of [{ varnHandle: 'ann' }, { phoneNumber: '+12025550101' }]) {
    expect(await ben.read(find, input)).toEqual({ success: true });
    expect(await ann.read(find, input)).toEqual({ success: false });
  }
});

test('a payment that arrived automatically is shown once, before those that need an approval', async () => {
  const [ann, yan] = [await sandbox.signIn('ann'), await sandbox.signIn('yan')];
  const receiptFlag = async () => (await yan.read('{ getUser { newMoneyReceiptsAvailable } }')) as object;
  const amounts = async () =>
    (await yan.read('{ fetchRecentMoneyReceipts }')).map(({ amount }: { amount: number }) => amount);
  // The receiver has already seen payments from before the sandbox's start.
  expect(await amounts()).toEqual([20, 6]);
  const { varnHandle: kivoTag } = await yan.read('{ getUser { varnHandle } }');
  await ann.send(send, { ...payment, phone: undefined, kivoTag });
  expect(await amounts()).toEqual([20, 20, 6]);
  expect(await amounts()).toEqual([20, 6]);
  expect(await receiptFlag()).toEqual({ newMoneyReceiptsAvailable: true });
});

test('users under review can’t send money', async () => {
  const tia = await sandbox.signIn('tia');
  expect(await tia.send(send, payment)).toMatchObject({
    error: { message: 'Your account is under review.' },
  });
});

test('a cancelled payment is refunded to its sources, once, and can’t be claimed', async () => {
  const [ann, ben] = await both();
  const input = { ...payment, receiverMode: 'PAYMENT_LINK', phone: undefined };
  const { paymentLink, ...sent } = await ann.send(send, input);
  const id = await transferIdOf(ann, sent);
  expect(paymentLink).toMatch(new RegExp(`^https://.*nid=${id}$`));
  expect(await moneyOf(ann)).toEqual([33.2, 95]);
  const answers = await Promise.all([1, 2].map(() => ann.send(cancel, { internalTransferId: id })));
  expect(answers.map(({ error }) => error?.message)).toEqual([
    undefined,
    'This payment was cancelled already.',
  ]);
  expect(await moneyOf(ann)).toEqual([48.2, 100]);
  expect((await ann.read('{ fundsSummary }')).duesData.amount).toBe(0);
  expect(await ben.send(open, { transferId: id })).toMatchObject({ expired: true });
  expect((await ben.send(receive, { internalTransferId: id })).error).toBeDefined();
  expect(await moneyOf(ben)).toEqual([48.2, 100]);
});

test('money from a card can only be sent to a user or returned to the card', async () => {
  const ann = await sandbox.signIn('ann');
  const { withdrawalLimit } = await ann.read('{ fundsSummary }');
  const { referralCode } = await ann.read('{ getUser { referralCode } }');
  await sandbox.post(`/app/pay/${referralCode}/?comingFrom=sendMoney&amount=30&card=fp_visa`);
  // The card payment is in the wallet, but no payment to a user followed.
  expect(await ann.read('{ fundsSummary }')).toMatchObject({ withdrawalLimit, walletBalance: 78.2 });

  const input = { ...payment, receiverMode: 'PAYMENT_LINK', phone: undefined };
  const parts = { amount: 30, kivoAmount: 0, brellaAmount: 0, otherAmount: 30 };
  const pay = () => ann.send(send, { ...input, ...parts });
  const internalTransferId = await transferIdOf(ann, await pay());
  expect((await pay()).error?.message).toContain('by card did not arrive');
  await ann.send(cancel, { internalTransferId });
  const { walletBalance, withdrawalOptions, ...funds } = await ann.read('{ fundsSummary }');
  expect([walletBalance, funds.withdrawalLimit]).toEqual([78.2, withdrawalLimit]);
  expect(withdrawalOptions.at(-1)).toMatchObject({ type: 'Refund', brand: 'visa', withdrawalLimit: 30 });

  expect(await pay()).toMatchObject({ status: 'send_initiated' });
  expect(await ann.read('{ fundsSummary }')).toMatchObject({ withdrawalLimit, walletBalance: 48.2 });
});

test('anybody with the link can claim the payment once, except the sender', async () => {
  const [ann, ben] = await both();
  const input = { ...payment, receiverMode: 'QR_CODE', phone: undefined };
  const { qrcode, ...sent } = await ann.send(send, input);
  const id = await transferIdOf(ann, sent);
  expect(qrcode).toMatch(/^data:image\/png;base64,iVBOR/);
  expect((await ann.send(receive, { internalTransferId: id })).error?.message).toContain('pay yourself');
  expect(await ben.send(open, { transferId: id })).toMatchObject({ amount: 20, isPreApproved: true });
  await Promise.all([1, 2].map(() => ben.send(receive, { internalTransferId: id })));
  expect(await moneyOf(ben)).toEqual([68.2, 100]);
  const cara = await sandbox.signIn('cara');
  expect((await cara.send(receive, { internalTransferId: id })).error).toBeDefined();
});

test('a payment without pre-approval needs a request and the sender’s approval', async () => {
  const [ann, ben] = await both();
  const id = await transferIdOf(ann, await ann.send(send, { ...payment, isPreApproved: false }));
  const [receipt] = await ben.read('{ fetchRecentMoneyReceipts }');
  expect(receipt).toMatchObject({ transferId: id, senderUser: { firstName: 'Ann' } });
  expect((await ben.send(receive, { internalTransferId: id })).error?.message).toContain('approve');

  const { _id: transferActivityId } = await ben.send(ask, { internalTransferId: id });
  expect((await ben.send(ask, { internalTransferId: id })).error?.message).toBe(
    'Please try again after 30 minutes',
  );
  expect((await ben.send(approve, { transferActivityId })).error).toBeDefined();
  expect(await moneyOf(ben)).toEqual([48.2, 100]);
  await ann.send(approve, { transferActivityId });
  expect((await ann.send(decline, { transferActivityId })).error).toBeDefined();
  expect(await moneyOf(ben)).toEqual([68.2, 100]);
});

test('a payment that is declined, or not claimed within 72 hours, returns to the sender', async () => {
  const ann = await sandbox.signIn('ann');
  const ben = await sandbox.signIn('ben');
  const id = await transferIdOf(ann, await ann.send(send, { ...payment, isPreApproved: false }));
  const { _id: transferActivityId } = await ben.send(ask, { internalTransferId: id });
  await ann.send(decline, { transferActivityId });
  expect(await moneyOf(ann)).toEqual([48.2, 100]);

  // A number without an account.
  const { status } = await ann.send(send, { ...payment, phone: '+12125550177' });
  expect(status).toBe('send_initiated');
  await later(71.9);
  const again = await sandbox.signIn('ann');
  expect(await moneyOf(again)).toEqual([33.2, 95]);
  await later(0.2);
  expect(await moneyOf(again)).toEqual([48.2, 100]);
});

const byLink = { ...payment, receiverMode: 'PAYMENT_LINK', phone: undefined };

test('if an advance is repaid before its payment returns, the money stays in the sender’s wallet', async () => {
  const ann = await sandbox.signIn('ann');
  const internalTransferId = await transferIdOf(ann, await ann.send(send, byLink));
  await ann.send(mutation('makeLoanRepayments', 'LoanPaymentInput'), { amount: 5 });
  expect(await moneyOf(ann)).toEqual([33.2, 100]);
  await ann.send(cancel, { internalTransferId });
  expect(await moneyOf(ann)).toEqual([53.2, 100]);
});
