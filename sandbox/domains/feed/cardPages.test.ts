/** @jest-environment node */
import { testSandbox } from '../../../test/sandbox';

const sandbox = testSandbox();

const cards = 'query q($input: GetPrimaryCardInput) { getPrimaryCards(input: $input) }';
const page = 'query q($input: GetSecondaryCardInput) { getSecondaryCard(input: $input) }';
const ahead = 'query q($input: GetSecondaryCardImpactInput) { getSecondaryCardImpact(input: $input) }';
const spends = 'query q($input: GetUpcomingSpendsInput) { getUpcomingSpends(input: $input) }';
const home = 'query q($input: GetPfmHomeInput) { getPfmHome(input: $input) }';
const pay = 'mutation m($input: sendMoneyInput) { sendMoney(input: $input) }';
const transaction = 'query q($input: GetTransactionByIdInput) { getTransactionById(input: $input) }';
const today = new Date().toISOString().slice(0, 10);

interface Card {
  cardKey: string;
  cardName: string;
  cardTypeId: string;
  secondaryCardId: string;
  sourceAccountId: string;
  primaryCardInfo: Record<'heroAmount' | 'budget' | 'currentMonthExpenses' | 'totalAmount', number> & {
    heroDate: string;
  };
}
interface Movement {
  amount: number;
}
const sumOf = (list: Movement[]) => list.reduce((sum, { amount }) => sum + Math.round(amount * 100), 0) / 100;

/** These cards have no details screen. They open credit monitoring, the alerts or a partner's page. */
const LEADS_ELSEWHERE = /^(pc8|pc9|pc10|ad.)$/;

test('every other kind of card has a details screen with the card’s name', async () => {
  const { read } = await sandbox.signIn('odette');
  const all: Card[] = await read(cards, { limit: 50 });
  const kinds = new Set<string>();
  for (const card of all.filter(({ cardTypeId }) => !LEADS_ELSEWHERE.test(cardTypeId))) {
    const record = await read(page, { secondaryCardId: card.secondaryCardId });
    expect([record.cardKey, record.cardName]).toEqual([card.cardKey, card.cardName]);
    kinds.add(record.cardTypeId);
  }
  const numbered = [1, 3, 4, 5, 6, 7, 8, 11, 12, 13, 101, 102, 103].map((number) => `sc${number}`);
  const fixed = ['paycheckDeposited', 'nsfFeeCharged', 'allGood', 'incomeVsSpend', undefined];
  expect([...numbered, ...fixed].filter((kind) => !kinds.has(kind as string))).toEqual([]);
});

test('the details of an overdraft show the day and the amount of its card, and the same balances as the budget', async () => {
  const { read } = await sandbox.signIn('paige');
  const [card]: Card[] = await read(cards, { limit: 1 });
  const { secondaryCardId, sourceAccountId, primaryCardInfo: shown } = card!;
  const record = await read(page, { secondaryCardId });
  expect(record.secondaryCardInfo).toMatchObject({ heroAmount: shown.heroAmount, heroText2: shown.heroDate });
  const { accountBalance, upcomingTransactions } = await read(ahead, { refDate: today, sourceAccountId });
  const { balanceProjections, lastBalanceUpdate, upcomingSpends } = await read(home, { refDate: today });
  const balances = (days: { projectedBalance: number }[]) => days.map((day) => day.projectedBalance);
  expect(balances(upcomingTransactions)).toEqual(balances(balanceProjections[sourceAccountId]));
  expect(balances(upcomingTransactions)).toContain(shown.heroAmount);
  expect(accountBalance.currentBalance).toBe(
    lastBalanceUpdate.accountBalances.find(
      (one: { sourceAccountId: string }) => one.sourceAccountId === sourceAccountId,
    ).currentBalance,
  );
  const coming = (await read(spends, { refDate: today })).upcomingSpends.spends;
  expect(sumOf(coming)).toBe(-sumOf(upcomingSpends.spends));
});

test('the details of an overdraft list only payments that were made, so that each of them opens', async () => {
  const { read, send } = await sandbox.signIn('vera');
  const advance = { amount: 0.7, brellaAmount: 0.7, phone: '2025550102' };
  await send(pay, { ...advance, method: 'KIVO', receiverMode: 'CONTACT', isPreApproved: true });
  const [card]: Card[] = await read(cards, { limit: 1 });
  const { transactions } = (await read(page, { secondaryCardId: card!.secondaryCardId })).details;
  expect(transactions.length).toBeGreaterThan(1);
  for (const { _id, date } of transactions) {
    expect(Date.parse(date)).toBeLessThan(Date.now());
    expect(await read(transaction, { transactionId: _id })).toMatchObject({ _id });
  }
});

test('details agree with their card and add up, and a user can’t read those of another user', async () => {
  const odette = await sandbox.signIn('odette');
  const all: Card[] = await odette.read(cards, { limit: 50 });
  const find = (key: string) => all.find(({ cardKey }) => cardKey === key)!;
  const { secondaryCardId, primaryCardInfo: shown } = find('monthly_spends_a');
  const { details } = await odette.read(page, { secondaryCardId });
  expect([details.previousMonthSpend, details.budgetVal]).toEqual([shown.currentMonthExpenses, shown.budget]);
  const food = find('category_spends');
  const { secondaryCardInfo } = await odette.read(page, { secondaryCardId: food.secondaryCardId });
  expect(secondaryCardInfo.amount).toBe(-food.primaryCardInfo.totalAmount);
  expect(details.spendCategories.length).toBeGreaterThan(0);
  for (const { amountDebited, transactions } of details.spendCategories)
    expect(sumOf(transactions)).toBe(amountDebited);
  const paige = await sandbox.signIn('paige');
  expect((await paige.send(page, { secondaryCardId })).error?.message).toBe('There is no such page.');
});
