/** @jest-environment node */
import { testSandbox } from '../../../test/sandbox';
import { tones } from '../../pictures/paints';
import { dayOf } from '../../time';

const sandbox = testSandbox();

const list = `query ($input: GetTransactionsInput) {
  getTransactions(input: $input) { _id name amount date transactionCategory sourceTransactionId }
}`;
const categories = `query ($input: GetAllCategoriesInput) { getAllCategories(input: $input) }`;
const home = `query ($input: GetPfmHomeInput) { getPfmHome(input: $input) }`;
const update = `mutation ($input: TransactionUpdate) { updateTransaction(input: $input) { transactionCategory } }`;
const save = `mutation ($input: GraphQLJSON) { updatePfmBudgetProjections(input: $input) { success } }`;

const today = dayOf(Date.now());
const month = today.slice(0, 7);

interface Listed {
  _id: string;
  name: string;
  amount: number;
  date: string;
}

test('a category is the sum of its transactions, also after one was moved to another category', async () => {
  const { read, send } = await sandbox.signIn('ann');
  const all: Listed[] = await read(list, { limit: 100 });
  const spentOn = async (key: string) =>
    (await read(categories, { refDate: month })).categories.find(
      (one: { primaryCategoryKey: string }) => one.primaryCategoryKey === key,
    );
  const inMonth = (names: string[]) =>
    all
      .filter(({ name, date }) => names.includes(name) && date.startsWith(month))
      .reduce((sum, { amount }) => sum + Math.round(amount * 100), 0) / 100;
  const food = ['Corner Market', 'Noodle House', 'Green Basket'];
  expect((await spentOn('food_and_drinks')).amountDebited).toBeCloseTo(inMonth(food), 2);

  const market = all.find(({ name }) => name === 'Corner Market')!;
  const choices: { _id: string; name: string }[] = await read('{ getPfmCategories }');
  const health = choices.find(({ name }) => name === 'Health')!;
  const changed = await send(update, { _id: market._id, userDefinedCategory: health._id });
  expect(changed).toMatchObject({ transactionCategory: 'Health' });
  const [same] = await read(list, { search: 'corner market', limit: 1 });
  expect(same).toMatchObject({ _id: market._id, transactionCategory: 'Health' });
  if (market.date.startsWith(month)) expect((await spentOn('health')).amountDebited).toBe(market.amount);
});

test('the icon of a category has the colour of the category in the chart', async () => {
  const { read } = await sandbox.signIn('ann');
  for (const { primaryColor, primaryCategoryLogoId } of (await read(categories, { refDate: month }))
    .categories) {
    const tone = Object.values(tones).find(({ strong, fill }) => [strong, fill].includes(primaryColor));
    const icon = await sandbox.get(`/image/upload/Category%20Icons/Primary/${primaryCategoryLogoId}`);
    expect([primaryCategoryLogoId, icon.includes(tone?.soft)]).toEqual([primaryCategoryLogoId, true]);
  }
});

test('last month’s recurring transactions are expected again, and a saved limit stays', async () => {
  const { read, send } = await sandbox.signIn('ann');
  const { upcomingSpends, balanceProjections } = await read(home, { refDate: today });
  const rent = upcomingSpends.spends.find(({ name }: Listed) => name === 'Oakview Apartments');
  const paid = (await read(list, { search: 'oakview', limit: 1 }))[0];
  expect(Date.parse(rent.date) - Date.parse(paid.date.slice(0, 10))).toBe(30 * 24 * 3600 * 1000);
  expect(rent.amount).toBe(-1180);
  expect(balanceProjections.overall).toHaveLength(7);

  const record = await read('{ getPfmBudgetProjections }');
  expect(record).toMatchObject({ userAction_flag: false, projectedBudgetInflow: 2850 });
  record.spendProjections.categories[0].projected = 12.5;
  expect(await send(save, record)).toEqual({ success: true });
  expect((await read(categories, { refDate: month })).categories[0].projected).toBe(12.5);
  expect((await send(save, {})).error).toBeDefined();
});

test('of two repayments of the advance, only those that the bank account covers are expected', async () => {
  const { read, send } = await sandbox.signIn('vera');
  const pay = 'mutation ($input: sendMoneyInput) { sendMoney(input: $input) }';
  const common = { method: 'KIVO', receiverMode: 'CONTACT', isPreApproved: true, phone: '2025550102' };
  // Vera has $1 in the bank.
  for (const brellaAmount of [0.7, 0.4])
    expect(await send(pay, { ...common, amount: brellaAmount, brellaAmount })).toMatchObject({
      status: 'send_processed',
    });
  const { spends } = (await read(home, { refDate: today })).upcomingSpends;
  const repayments = spends.filter(({ name }: Listed) => name === 'Advance repayment');
  expect(repayments.map(({ amount }: Listed) => amount)).toEqual([-0.7]);
});

test('the plan fee appears in the spending, and the next one among the bills with its new price and date', async () => {
  const { read, send } = await sandbox.signIn('rae');
  const subscribe = 'mutation ($input: StripeInput) { createStripeSubscription(input: $input) }';
  const change = 'mutation ($input: UserInput) { changeSubscription(input: $input) }';
  const spent = async () => (await read(categories, { refDate: month })).totalOutflow;
  const before = await spent();
  await send(subscribe, { paymentMethodId: 'card-1', subscriptionPlan: 'plus' });
  expect(await spent()).toBeCloseTo(before + 2.47, 2);

  await send(change, { subscriptionPlan: 'pro' });
  const { subscription } = await send('mutation { manageSubscription }');
  const { spends } = (await read(home, { refDate: today })).upcomingSpends;
  const fees = spends.filter(({ name }: Listed) => name.startsWith('Kivo'));
  expect(fees).toMatchObject([
    { name: 'Kivo pro plan', amount: -9.97, date: dayOf(Date.parse(subscription.nextPaymentDate)) },
  ]);
});
