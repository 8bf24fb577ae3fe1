import { dollars, type Entry, total } from '../../money/ledger';
import type { Open } from '../../money/open';
import { WORLD } from '../../money/wallet';
import { pictureAt } from '../../pictures/address';
import { DAY, dayOf } from '../../time';
import { spent } from '../advance/income';
import { expected, inMonth } from '../budget/figures';
import { spendCategoriesOf } from '../budget/records';
import { iconOf } from '../wallet/categories';
import { categoryOf } from '../wallet/transactions';
import { advice, row } from './advice';
import {
  billsFrom,
  type CardPage,
  dueNext,
  faq,
  html,
  lastPayments,
  monthName,
  monthOfSpending,
  records,
  type Source,
  usualPage,
} from './cardPages';
import { daysAhead } from './daysAhead';
import { inDollars, inWords, monthsUntil, RED } from './heroes';

interface PageInput {
  state: Open;
  card: Source;
  account: string;
  origin: string;
  /** All spending, oldest first; `of` returns the part in one category. */
  out: Entry[];
  of: (category: string) => Entry[];
  month: string;
}

function grouped(entries: readonly Entry[], by: (entry: Entry) => string): [string, Entry[]][] {
  const groups = new Map<string, Entry[]>();
  for (const entry of entries) groups.set(by(entry), [...(groups.get(by(entry)) ?? []), entry]);
  return [...groups];
}

const byCategory = ({ state }: PageInput, entries: readonly Entry[]) =>
  grouped(entries, (entry) => categoryOf(state, entry)).map(([name, group]) => ({
    title: name,
    secondaryCategoryName: name,
    secondaryCategoryLogoId: iconOf(name),
    description: `${group.length} paid last month`,
    totalAmount: dollars(total(group)),
    transactions: records(state, group),
  }));

/** The latest payment of each subscription. */
const subscriptions = ({ out }: PageInput) =>
  grouped(
    out.filter(({ isRecurring }) => isRecurring),
    ({ name }) => name,
  ).map(([, group]) => group.at(-1)!);

/** Income and spending of a month, by category. */
function inAndOut({ state, account, month }: PageInput) {
  const entries = inMonth(
    state.ledger.of(account).filter(({ kind, category }) => kind === 'bank' && category !== 'Transfer'),
    month,
  );
  const section = (title: string, isOut: boolean) => {
    const group = entries.filter(({ to }) => (to === WORLD) === isOut);
    return {
      title,
      secondaryCategoryName: title,
      description: `<b>${inDollars(total(group))}</b> in ${monthName(month)}`,
      breakdown: grouped(group, (entry) => categoryOf(state, entry)).map(([name, categoryEntries]) => ({
        title: name,
        logoId: iconOf(name),
        amount: dollars(total(categoryEntries)),
      })),
    };
  };
  return [section('Money in', false), section('Money out', true)];
}

const tile = ({ origin, card }: PageInput, name: string, bgColor: string, heroText: string, more = {}) => ({
  tile: {
    bgColor,
    heroText,
    heroImage: pictureAt(origin, `images/${name}.png`),
    heroDate: card.primaryCardInfo?.heroDate,
    ...more,
  },
});

const info = ({ card }: PageInput, heroImage: string, bgColor: string, more = {}) => {
  const { heroText, heroAmount, heroDate, primaryColor } = card.primaryCardInfo ?? {};
  return {
    secondaryCardInfo: {
      title: card.cardName,
      heroImage,
      bgColor,
      heroText,
      heroAmount,
      heroDate,
      primaryColor,
      ...more,
    },
  };
};

/** The last month in the card's chart. */
const monthShown = ({ card, month }: PageInput): string => {
  const { graph } = (card.primaryCardInfo ?? {}) as { graph?: { 'yyyy-mm'?: string }[] };
  return graph?.at(-1)?.['yyyy-mm'] ?? month;
};

const spends = (input: PageInput) => {
  const { state } = input;
  const month = monthShown(input);
  const { categories, spent, projected } = monthOfSpending(state, month);
  const hero = {
    heroText: month === input.month ? 'Spent so far' : 'Spent',
    heroAmount: spent,
    heroDate: `in ${monthName(month)}`,
  };
  return { categories, spent, projected, month, hero: info(input, 'spends', '#FFF4EF', hero) };
};

const why = [
  faq('Why am I seeing this?', 'We compare what your accounts do with what they did in the months before.'),
];
const explained = [
  row('What we looked at', 'All payments of the last six months.', 'transactions_zrksar'),
  row('What has changed', 'The last payment was higher than the usual.', 'spend-alerts.png'),
  row('See for yourself', 'Your budget has all figures.', 'calendar.png', 'kivo://budget/home'),
];

/** Compares a bill with the previous one. */
function paidMore(input: PageInput, entries: Entry[], cardTypeId?: string): CardPage {
  const { state } = input;
  const [previous, last] = entries.slice(-2) as [Entry, Entry];
  const heroText = `${last.name} took`;
  return {
    cardTypeId,
    ...info(input, cardTypeId === 'sc13' ? 'bills.png' : 'bills', '#F2F7FE', {
      heroText,
      heroAmount: dollars(last.cents),
      heroDate: `on ${inWords(dayOf(last.at))}`,
      disclaimer: `${inDollars(last.cents - previous.cents)} more than the time before`,
    }),
    details: { faqs: why, transactions: records(state, entries) },
    impact: {
      info: html('It will cost as much the next time.'),
      next_month_subscriptions: dueNext(state, 'Due next month', ({ name }) => name === last.name),
    },
    recommendations: advice.bill,
  };
}

/** Functions that create the details screens of the cards in `everyKind.ts`, by card key. */
const pages: Record<string, ((input: PageInput) => CardPage) | undefined> = {
  weekly_spends: (input) => ({
    cardTypeId: 'sc1',
    ...info(input, 'spends', '#FFF4EF'),
    details: {
      faqs: why,
      transactions: records(
        input.state,
        input.out.filter(({ at }) => at > input.state.now - 7 * DAY),
      ),
    },
    recommendations: advice.spending,
  }),
  savings_tip: (input) => ({
    cardTypeId: 'incomeVsSpend',
    ...tile(input, 'savings', '#F1F9F3', '$50 on each payday are $1,300 in a year'),
    details: {
      faqs: [
        faq(
          'How much should I save?',
          'One fifth of what comes in is a good start. Less is better than nothing.',
        ),
      ],
    },
    recommendations: advice.income,
  }),
  upcoming_payment: (input) => {
    const { state, account } = input;
    const bill = expected(state).find(({ cents, date }) => cents < 0 && date > dayOf(state.now));
    return {
      cardTypeId: 'sc12',
      ...info(input, 'due-date.png', '#F2F7FE', {
        heroText: bill?.entry.name,
        heroAmount: dollars(-(bill?.cents ?? 0)),
        heroText2: bill && `due on ${inWords(bill.date)}`,
      }),
      details: { faqs: why, transactions: lastPayments(state, bill ? [bill] : []) },
      impact: { info: html('This is what it leaves.'), ...daysAhead(state, dayOf(state.now), account) },
      recommendations: advice.bill,
    };
  },
  savingAreNotEnough: (input) => ({
    cardTypeId: 'sc8',
    ...info(input, 'savings', '#ECEAFF', { heroText: 'What is put aside first is never missed.' }),
    details: { faqs: why, accordion: inAndOut(input) },
    impact: {
      info: html('Without savings, a surprise becomes a debt.'),
      rows: [row('No reserve', 'A repair or a doctor can cost a month’s rent.', 'warning-yellow.png')],
    },
    recommendations: advice.income,
  }),
  payday: (input) => {
    const { state, account } = input;
    const pays = state.ledger
      .of(account)
      .filter(({ to, category }) => to === account && category === 'Income');
    return {
      cardTypeId: 'paycheckDeposited',
      ...tile(input, 'pay-check', '#F1F9F3', 'Your next pay comes'),
      details: { info: html('This is what came in before.'), transactions: records(state, pays) },
      impact: {
        info: html('A good day to plan.'),
        rows: [
          row(
            'Bills come first',
            `${billsFrom(state, dayOf(state.now)).length} are due within a month.`,
            'Bill',
          ),
        ],
      },
      recommendations: advice.income,
    };
  },
  low_balance_alert: (input) => {
    const { state, account, out } = input;
    const next = expected(state).find((one) => one.account === account && one.cents < 0);
    return {
      cardTypeId: 'sc11',
      ...info(input, 'balance-alert.png', '#FBF6EC', {
        heroText2: next && `${next.entry.name} takes next`,
        heroAmount2: next && dollars(next.cents),
      }),
      details: {
        info: html('This went out last:'),
        transactions: records(state, out.filter(({ from }) => from === account).slice(-5)),
      },
      impact: { info: html('So it goes on.'), ...daysAhead(state, dayOf(state.now), account) },
      recommendations: advice.balance,
    };
  },
  atm_withdrawal_fee_charged: (input) => ({
    cardTypeId: 'sc3',
    ...info(input, 'withdraw', '#FFF4F2'),
    details: {
      faqs: [
        faq('Why does cash cost something?', 'Machines of other banks charge for it, and some banks do too.'),
      ],
      transactions: records(input.state, input.of('Bank fees').slice(-1)),
    },
    recommendations: advice.fee,
  }),
  partner_news: (input) => ({
    ...tile(input, 'restaurants', '#FFF4EF', 'Eat out for half, on every Tuesday'),
    details: {
      info: html('This is what you ate out.'),
      transactions: records(input.state, input.of('Restaurants').slice(-3)),
    },
    recommendations: advice.spending,
  }),
  category_spends: (input) => {
    const [{ date }] = input.card.primaryCardInfo!.transactions as [{ date: string }];
    const {
      amountDebited,
      primaryCategoryKey: _,
      ...category
    } = spendCategoriesOf(input.state, date.slice(0, 7)).find(
      ({ primaryCategoryKey }) => primaryCategoryKey === 'food_and_drinks',
    )!;
    return {
      cardTypeId: 'sc6',
      secondaryCardInfo: { ...category, amount: -amountDebited },
      details: { faqs: why, transactions: category.transactions },
      recommendations: advice.spending,
    };
  },
  nsf_fee_charged: (input) => ({
    cardTypeId: 'nsfFeeCharged',
    ...tile(input, 'bank-fees', '#FFF4F2', 'Your bank charged', {
      heroAmount: dollars(total(input.of('Bank fees').slice(-2))),
    }),
    secondaryCardInfo: { primaryColor: RED },
    details: { faqs: why, transactions: records(input.state, input.of('Bank fees').slice(-2)) },
    recommendations: advice.fee,
  }),
  repeated_fees: (input) => ({
    cardTypeId: 'sc101',
    ...tile(input, 'bank-fees', '#FFF4F2', 'The same fee, again and again', {
      heroAmount: dollars(total(input.of('Bank fees').slice(-4))),
    }),
    details: { transactions: records(input.state, input.of('Bank fees').slice(-4)) },
    impact: { rows: [row('Money that buys nothing', 'It would have paid for two weeks of food.')] },
    recommendations: advice.fee,
  }),
  bill_increased: (input) => paidMore(input, input.of('Phone'), 'sc3'),
  bill_compared: (input) => paidMore(input, input.of('Phone'), 'sc1'),
  rent_increased: (input) => paidMore(input, input.of('Rent'), 'sc13'),
  paid_more: (input) => ({
    cardTypeId: 'sc5',
    ...info(input, 'bills.png', '#F2F7FE', {
      heroText: 'Your phone costs more',
      heroTextLine2: 'since this month',
    }),
    details: { rows: explained },
    recommendations: advice.bill,
  }),
  spends_by_month: (input) => {
    const { hero, categories } = spends(input);
    return {
      cardTypeId: 'sc4',
      ...hero,
      details: { faqs: why, spendCategories: categories },
      recommendations: advice.spending,
    };
  },
  monthly_spends_a: (input) => {
    const { hero, categories, spent, projected, month } = spends(input);
    const budget = { month: monthName(month), previousMonthSpend: spent, budgetVal: projected };
    return {
      cardTypeId: 'sc4',
      ...hero,
      details: { ...budget, spendCategories: categories },
      impact: { info: html('What is spent now is missing at the end of the month.') },
      recommendations: advice.spending,
    };
  },
  monthly_spends_b: (input) => ({
    cardTypeId: 'sc4',
    ...spends(input).hero,
    details: {
      info: html('All of it:'),
      transactions: records(input.state, inMonth(input.out, monthShown(input))),
    },
  }),
  budget_reached: (input) => ({
    cardTypeId: 'sc4',
    ...spends(input).hero,
    details: { rows: explained },
    recommendations: advice.spending,
  }),
  month_budget: (input) => ({
    cardTypeId: 'sc102',
    ...tile(input, 'budget', '#ECEAFF', `Your budget for ${monthName(input.month)}`, {
      heroAmount: spends(input).projected,
    }),
    details: { transactions: records(input.state, inMonth(input.out, input.month)) },
    impact: { info: html('What stays is yours.'), rows: explained.slice(2) },
    recommendations: advice.spending,
  }),
  next_budget: (input) => ({
    cardTypeId: 'sc103',
    ...tile(input, 'due-date', '#F2F7FE', 'It follows what you did before'),
    details: { faqs: why },
    recommendations: advice.spending,
  }),
  income_and_spends: (input) => ({
    cardTypeId: 'sc8',
    ...info(input, 'transactions', '#F2F7FE', {
      heroText: 'What came and what went',
      heroDate: `in ${monthName(input.month)}`,
    }),
    secondaryInfo: { heroAmountVector: true },
    details: { accordion: inAndOut(input) },
    recommendations: advice.income,
  }),
  income_and_spends_b: (input) => ({
    cardTypeId: 'sc8',
    ...info(input, 'transactions', '#F2F7FE', { heroText: 'Month after month' }),
    details: { accordion: inAndOut({ ...input, month: monthsUntil(input.month, 2)[0]! }) },
  }),
  overpaid_subscription: (input) => {
    const all = subscriptions(input);
    return {
      cardTypeId: 'sc7',
      ...info(input, 'subscriptions', '#ECEAFF', {
        heroText: 'All of them together',
        heroTextLine2: 'each month',
        heroAmount: dollars(total(all)),
      }),
      details: { category_wise_subscriptions: byCategory(input, all) },
      impact: {
        info: html(`In a year that makes <b>${inDollars(total(all) * 12)}</b>.`),
        next_month_subscriptions: dueNext(input.state, 'Due next month', ({ name }) =>
          all.some((one) => one.name === name),
        ),
      },
      recommendations: {
        info: html('You can cancel what you don’t use.'),
        rows: [
          {
            ...row('Go through the list', 'Ask of each when you used it last.', 'subscribe'),
            category_wise_subscriptions: byCategory(
              input,
              all.filter((entry) => categoryOf(input.state, entry) === 'Entertainment'),
            ),
          },
          ...advice.bill.rows,
        ],
      },
    };
  },
  new_subscription: (input) => {
    const [first] = subscriptions(input);
    return {
      cardTypeId: 'sc7',
      ...info(input, 'subscriptions', '#ECEAFF', {
        heroText: first?.name,
        heroTextLine2: 'each month',
        heroAmount: dollars(first?.cents ?? 0),
      }),
      details: { category_wise_subscriptions: byCategory(input, first ? [first] : []) },
      recommendations: advice.bill,
    };
  },
  milestone: (input) => ({
    cardTypeId: 'allGood',
    ...tile(input, 'success', '#F1F9F3', 'Thank you for being here'),
    secondaryCardInfo: null,
    recommendations: null,
    details: {
      transactions: null,
      faqs: [
        faq('What happened?', 'A year ago you opened Kivo for the first time. We are glad that you stayed.'),
      ],
    },
  }),
};

/** The details screen of a card, if it has one. */
export function pageBehind(state: Open, card: Source, origin: string) {
  const { _id, cardKey, cardName } = card;
  const out = spent(state).toSorted((a, b) => a.at - b.at);
  const page = _id.startsWith('kind-')
    ? pages[cardKey]?.({
        state,
        card,
        origin,
        out,
        account: card.sourceAccountId ?? '',
        of: (category) => out.filter((entry) => categoryOf(state, entry) === category),
        month: dayOf(state.now).slice(0, 7),
      })
    : usualPage(state, card);
  return page && { cardKey, cardName, ...page };
}
