import { dollars, type Entry, total } from '../../money/ledger';
import type { Open } from '../../money/open';
import { WORLD } from '../../money/wallet';
import { pictureAt } from '../../pictures/address';
import { DAY, dayOf } from '../../time';
import { spent } from '../advance/income';
import { fileOf } from '../budget/ahead';
import { expected, inMonth } from '../budget/figures';
import { spendCategoriesOf } from '../budget/records';
import { categoryOf } from '../wallet/transactions';
import { advice, row } from './advice';
import {
  billsFrom,
  type CardPage,
  dueNext,
  faq,
  html,
  monthName,
  monthOfSpending,
  records,
  type Source,
  usualPage,
} from './cardPages';
import { daysAhead } from './daysAhead';
import { inDollars, inWords, monthsUntil, RED } from './heroes';

interface Making {
  state: Open;
  card: Source;
  account: string;
  origin: string;
  /** All that went out, the oldest first, and what of it a category took. */
  out: Entry[];
  of: (category: string) => Entry[];
  month: string;
}

function grouped(entries: readonly Entry[], by: (entry: Entry) => string): [string, Entry[]][] {
  const groups = new Map<string, Entry[]>();
  for (const entry of entries) groups.set(by(entry), [...(groups.get(by(entry)) ?? []), entry]);
  return [...groups];
}

const byCategory = ({ state }: Making, entries: readonly Entry[]) =>
  grouped(entries, (entry) => categoryOf(state, entry)).map(([name, own]) => ({
    title: name,
    secondaryCategoryName: name,
    secondaryCategoryLogoId: fileOf(name),
    description: `${own.length} paid last month`,
    totalAmount: dollars(total(own)),
    transactions: records(state, own),
  }));

/** The last payment to each who takes money every month. */
const subscriptions = ({ out }: Making) =>
  grouped(
    out.filter(({ isRecurring }) => isRecurring),
    ({ name }) => name,
  ).map(([, own]) => own.at(-1)!);

/** What came and went in a month, by what it was for. */
function inAndOut({ state, account, month }: Making) {
  const entries = inMonth(
    state.ledger.of(account).filter(({ kind, category }) => kind === 'bank' && category !== 'Transfer'),
    month,
  );
  const part = (title: string, isOut: boolean) => {
    const own = entries.filter(({ to }) => (to === WORLD) === isOut);
    return {
      title,
      secondaryCategoryName: title,
      description: `<b>${inDollars(total(own))}</b> in ${monthName(month)}`,
      breakdown: grouped(own, (entry) => categoryOf(state, entry)).map(([name, some]) => ({
        title: name,
        logoId: fileOf(name),
        amount: dollars(total(some)),
      })),
    };
  };
  return [part('Money in', false), part('Money out', true)];
}

const tile = ({ origin, card }: Making, name: string, bgColor: string, heroText: string, more = {}) => ({
  tile: {
    bgColor,
    heroText,
    heroImage: pictureAt(origin, `images/${name}.png`),
    heroDate: card.primaryCardInfo?.heroDate,
    ...more,
  },
});

const info = ({ card }: Making, heroImage: string, bgColor: string, more = {}) => {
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

/** The month that the card shows last. */
const monthShown = ({ card, month }: Making): string => {
  const { graph } = (card.primaryCardInfo ?? {}) as { graph?: { 'yyyy-mm'?: string }[] };
  return graph?.at(-1)?.['yyyy-mm'] ?? month;
};

const spends = (making: Making) => {
  const { state } = making;
  const month = monthShown(making);
  const { categories, spent, projected } = monthOfSpending(state, month);
  const hero = {
    heroText: month === making.month ? 'Spent so far' : 'Spent',
    heroAmount: spent,
    heroDate: `in ${monthName(month)}`,
  };
  return { categories, spent, projected, month, hero: info(making, 'spends', '#FFF4EF', hero) };
};

const why = [
  faq('Why am I seeing this?', 'We compare what your accounts do with what they did in the months before.'),
];
const explained = [
  row('What we looked at', 'All payments of the last six months.', 'transactions_zrksar'),
  row('What has changed', 'The last payment was higher than the usual.', 'spend-alerts.png'),
  row('See for yourself', 'Your budget has all figures.', 'calendar.png', 'kivo://budget/home'),
];

/** A bill beside what it was before. */
function paidMore(making: Making, entries: Entry[], cardTypeId?: string): CardPage {
  const { state } = making;
  const [before, last] = entries.slice(-2) as [Entry, Entry];
  const heroText = `${last.name} took`;
  return {
    cardTypeId,
    ...info(making, cardTypeId === 'sc13' ? 'bills.png' : 'bills', '#F2F7FE', {
      heroText,
      heroAmount: dollars(last.cents),
      heroDate: `on ${inWords(dayOf(last.at))}`,
      disclaimer: `${inDollars(last.cents - before.cents)} more than the time before`,
    }),
    details: { faqs: why, transactions: records(state, entries) },
    impact: {
      info: html('It will cost as much the next time.'),
      next_month_subscriptions: dueNext(state, 'Due next month', ({ name }) => name === last.name),
    },
    recommendations: advice.bill,
  };
}

/** By the key of the card. */
const made: Record<string, ((making: Making) => CardPage) | undefined> = {
  weekly_spends: (making) => ({
    cardTypeId: 'sc1',
    ...info(making, 'spends', '#FFF4EF'),
    details: {
      faqs: why,
      transactions: records(
        making.state,
        making.out.filter(({ at }) => at > making.state.now - 7 * DAY),
      ),
    },
    recommendations: advice.spending,
  }),
  savings_tip: (making) => ({
    cardTypeId: 'incomeVsSpend',
    ...tile(making, 'savings', '#F1F9F3', '$50 on each payday are $1,300 in a year'),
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
  upcoming_payment: (making) => {
    const { state, account } = making;
    const bill = expected(state).find(({ cents, date }) => cents < 0 && date > dayOf(state.now));
    return {
      cardTypeId: 'sc12',
      ...info(making, 'due-date.png', '#F2F7FE', {
        heroText: bill?.entry.name,
        heroAmount: dollars(-(bill?.cents ?? 0)),
        heroText2: bill && `due on ${inWords(bill.date)}`,
      }),
      details: { faqs: why, transactions: records(state, bill ? [bill.entry] : []) },
      impact: { info: html('This is what it leaves.'), ...daysAhead(state, dayOf(state.now), account) },
      recommendations: advice.bill,
    };
  },
  savingAreNotEnough: (making) => ({
    cardTypeId: 'sc8',
    ...info(making, 'savings', '#ECEAFF', { heroText: 'What is put aside first is never missed.' }),
    details: { faqs: why, accordion: inAndOut(making) },
    impact: {
      info: html('Without savings, a surprise becomes a debt.'),
      rows: [row('No reserve', 'A repair or a doctor can cost a month’s rent.', 'warning-yellow.png')],
    },
    recommendations: advice.income,
  }),
  payday: (making) => {
    const { state, account } = making;
    const pays = state.ledger
      .of(account)
      .filter(({ to, category }) => to === account && category === 'Income');
    return {
      cardTypeId: 'paycheckDeposited',
      ...tile(making, 'pay-check', '#F1F9F3', 'Your next pay is near'),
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
  low_balance_alert: (making) => {
    const { state, account, out } = making;
    const next = expected(state).find((one) => one.account === account && one.cents < 0);
    return {
      cardTypeId: 'sc11',
      ...info(making, 'balance-alert.png', '#FBF6EC', {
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
  atm_withdrawal_fee_charged: (making) => ({
    cardTypeId: 'sc3',
    ...info(making, 'withdraw', '#FFF4F2'),
    details: {
      faqs: [
        faq('Why does cash cost something?', 'Machines of other banks charge for it, and some banks do too.'),
      ],
      transactions: records(making.state, making.of('Bank fees').slice(-1)),
    },
    recommendations: advice.fee,
  }),
  partner_news: (making) => ({
    ...tile(making, 'restaurants', '#FFF4EF', 'Eat out for half, on every Tuesday'),
    details: {
      info: html('This is what you ate out.'),
      transactions: records(making.state, making.of('Restaurants').slice(-3)),
    },
    recommendations: advice.spending,
  }),
  category_spends: (making) => {
    const [{ date }] = making.card.primaryCardInfo!.transactions as [{ date: string }];
    const {
      amountDebited,
      primaryCategoryKey: _,
      ...category
    } = spendCategoriesOf(making.state, date.slice(0, 7)).find(
      ({ primaryCategoryKey }) => primaryCategoryKey === 'food_and_drinks',
    )!;
    return {
      cardTypeId: 'sc6',
      secondaryCardInfo: { ...category, amount: -amountDebited },
      details: { faqs: why, transactions: category.transactions },
      recommendations: advice.spending,
    };
  },
  nsf_fee_charged: (making) => ({
    cardTypeId: 'nsfFeeCharged',
    ...tile(making, 'bank-fees', '#FFF4F2', 'Your bank charged', {
      heroAmount: dollars(total(making.of('Bank fees').slice(-2))),
    }),
    secondaryCardInfo: { primaryColor: RED },
    details: { faqs: why, transactions: records(making.state, making.of('Bank fees').slice(-2)) },
    recommendations: advice.fee,
  }),
  repeated_fees: (making) => ({
    cardTypeId: 'sc101',
    ...tile(making, 'bank-fees', '#FFF4F2', 'The same fee, again and again', {
      heroAmount: dollars(total(making.of('Bank fees').slice(-4))),
    }),
    details: { transactions: records(making.state, making.of('Bank fees').slice(-4)) },
    impact: { rows: [row('Money that buys nothing', 'It would have paid for two weeks of food.')] },
    recommendations: advice.fee,
  }),
  bill_increased: (making) => paidMore(making, making.of('Phone'), 'sc3'),
  bill_compared: (making) => paidMore(making, making.of('Phone'), 'sc1'),
  rent_increased: (making) => paidMore(making, making.of('Rent'), 'sc13'),
  paid_more: (making) => ({
    cardTypeId: 'sc5',
    ...info(making, 'bills.png', '#F2F7FE', {
      heroText: 'Your phone costs more',
      heroTextLine2: 'since this month',
    }),
    details: { rows: explained },
    recommendations: advice.bill,
  }),
  spends_by_month: (making) => {
    const { hero, categories } = spends(making);
    return {
      cardTypeId: 'sc4',
      ...hero,
      details: { faqs: why, spendCategories: categories },
      recommendations: advice.spending,
    };
  },
  monthly_spends_a: (making) => {
    const { hero, categories, spent, projected, month } = spends(making);
    const budget = { month: monthName(month), previousMonthSpend: spent, budgetVal: projected };
    return {
      cardTypeId: 'sc4',
      ...hero,
      details: { ...budget, spendCategories: categories },
      impact: { info: html('What is spent now is missing at the end of the month.') },
      recommendations: advice.spending,
    };
  },
  monthly_spends_b: (making) => ({
    cardTypeId: 'sc4',
    ...spends(making).hero,
    details: {
      info: html('All of it:'),
      transactions: records(making.state, inMonth(making.out, monthShown(making))),
    },
  }),
  budget_reached: (making) => ({
    cardTypeId: 'sc4',
    ...spends(making).hero,
    details: { rows: explained },
    recommendations: advice.spending,
  }),
  month_budget: (making) => ({
    cardTypeId: 'sc102',
    ...tile(making, 'budget', '#ECEAFF', `Your budget for ${monthName(making.month)}`, {
      heroAmount: spends(making).projected,
    }),
    details: { transactions: records(making.state, inMonth(making.out, making.month)) },
    impact: { info: html('What stays is yours.'), rows: explained.slice(2) },
    recommendations: advice.spending,
  }),
  next_budget: (making) => ({
    cardTypeId: 'sc103',
    ...tile(making, 'due-date', '#F2F7FE', 'It follows what you did before'),
    details: { faqs: why },
    recommendations: advice.spending,
  }),
  income_and_spends: (making) => ({
    cardTypeId: 'sc8',
    ...info(making, 'transactions', '#F2F7FE', {
      heroText: 'What came and what went',
      heroDate: `in ${monthName(making.month)}`,
    }),
    secondaryInfo: { heroAmountVector: true },
    details: { accordion: inAndOut(making) },
    recommendations: advice.income,
  }),
  income_and_spends_b: (making) => ({
    cardTypeId: 'sc8',
    ...info(making, 'transactions', '#F2F7FE', { heroText: 'Month after month' }),
    details: { accordion: inAndOut({ ...making, month: monthsUntil(making.month, 2)[0]! }) },
  }),
  overpaid_subscription: (making) => {
    const all = subscriptions(making);
    return {
      cardTypeId: 'sc7',
      ...info(making, 'subscriptions', '#ECEAFF', {
        heroText: 'All of them together',
        heroTextLine2: 'each month',
        heroAmount: dollars(total(all)),
      }),
      details: { category_wise_subscriptions: byCategory(making, all) },
      impact: {
        info: html(`In a year that makes <b>${inDollars(total(all) * 12)}</b>.`),
        next_month_subscriptions: dueNext(making.state, 'Due next month', ({ name }) =>
          all.some((one) => one.name === name),
        ),
      },
      recommendations: {
        info: html('What nobody uses can be ended.'),
        rows: [
          {
            ...row('Go through the list', 'Ask of each when you used it last.', 'subscribe'),
            category_wise_subscriptions: byCategory(
              making,
              all.filter((entry) => categoryOf(making.state, entry) === 'Entertainment'),
            ),
          },
          ...advice.bill.rows,
        ],
      },
    };
  },
  new_subscription: (making) => {
    const [first] = subscriptions(making);
    return {
      cardTypeId: 'sc7',
      ...info(making, 'subscriptions', '#ECEAFF', {
        heroText: first?.name,
        heroTextLine2: 'each month',
        heroAmount: dollars(first?.cents ?? 0),
      }),
      details: { category_wise_subscriptions: byCategory(making, first ? [first] : []) },
      recommendations: advice.bill,
    };
  },
  milestone: (making) => ({
    cardTypeId: 'allGood',
    ...tile(making, 'success', '#F1F9F3', 'Thank you for being here'),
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

/** The page behind a card, if it has one. */
export function pageBehind(state: Open, card: Source, origin: string) {
  const { _id, cardKey, cardName } = card;
  const out = spent(state).toSorted((a, b) => a.at - b.at);
  const page = _id.startsWith('kind-')
    ? made[cardKey]?.({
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
