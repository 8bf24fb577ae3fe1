import { dollars, type Entry, total } from '../../money/ledger';
import type { Open } from '../../money/open';
import { dayOf } from '../../time';
import { billRecord } from '../budget/ahead';
import { type Expected, expected } from '../budget/figures';
import { newestFirst, recordOf, spendCategoriesOf } from '../budget/records';
import { fileOf, groupOf } from '../wallet/categories';
import { categoryOf } from '../wallet/transactions';
import { advice, row } from './advice';
import { daysAhead } from './daysAhead';
import { GREEN, inDollars, inWords, RED } from './heroes';

/** The fields of a feed card that its details screen needs. */
export interface Source {
  _id: string;
  cardKey: string;
  cardName: string;
  cardTypeId: string;
  sourceAccountId?: string;
  primaryCardInfo?: Record<string, unknown>;
}

export type CardPage = { cardTypeId?: string } & Record<string, unknown>;

export const html = (text: string) => `<p>${text}</p>`;
export const faq = (question: string, answer: string) => ({ question, answer });
export const records = (state: Open, entries: readonly Entry[]) =>
  newestFirst(entries).map((entry) => recordOf(state, entry));

/** For example "December". */
export const monthName = (day: string) =>
  new Date(day).toLocaleDateString('en-US', { month: 'long', timeZone: 'UTC' });

/** Bills that are due on or after `day`. */
export const billsFrom = (state: Open, day: string) =>
  expected(state)
    .filter(({ cents, date }) => cents < 0 && date >= day)
    .map((bill) => ({
      ...billRecord(state, bill),
      amount: dollars(-bill.cents),
      bgColor: `${groupOf(categoryOf(state, bill.entry)).color}20`,
    }));

/** The next payments of recurring transactions: each shows the latest payment with the date of the next one. */
export const dueNext = (state: Open, title: string, isIncluded: (entry: Entry) => boolean) => ({
  title,
  transactions: expected(state)
    .filter(({ cents, entry }) => cents < 0 && isIncluded(entry))
    .map(({ entry, date }) => ({ ...recordOf(state, entry), date })),
});

/**
 * The latest payment of each bill. The next repayment of the cash advance has none: it isn't booked yet, so the app
 * couldn't open it.
 */
export const lastPayments = (state: Open, bills: readonly Expected[]) =>
  records(
    state,
    bills.flatMap(({ account, entry }) => state.ledger.of(account).find(({ id }) => id === entry.id) ?? []),
  );

/** The details of an expected overdraft. */
function overdraft(state: Open, { sourceAccountId, primaryCardInfo: info = {} }: Source): CardPage {
  const upcoming = expected(state).filter(({ account, cents }) => account === sourceAccountId && cents < 0);
  return {
    cardTypeId: 'sc11',
    secondaryCardInfo: {
      title: 'Overdraft likely',
      bgColor: '#FFF4F2',
      heroImage: 'overdraft-alert.png',
      heroText: info.heroText,
      heroText2: info.heroDate,
      heroAmount: info.heroAmount,
      primaryColor: RED,
    },
    details: {
      faqs: [
        faq(
          'Why will my account be short?',
          'We add up what comes and goes each month. Before your next pay, more will leave this account than it holds.',
        ),
      ],
      info: html('These took money last month, and will again:'),
      transactions: lastPayments(state, upcoming),
    },
    impact: {
      info: html('Below zero, most banks charge a fee for each payment.'),
      ...daysAhead(state, dayOf(state.now), sourceAccountId),
    },
    recommendations: advice.balance,
  };
}

function income(state: Open, entry: Entry, similar: Entry[], account: string): CardPage {
  return {
    cardTypeId: 'sc6',
    secondaryCardInfo: {
      title: 'What it is for',
      fallback: {
        title: 'Money came in',
        bgColor: '#F1F9F3',
        heroImage: 'pay-check',
        heroText: entry.name,
        heroDate: `on ${inWords(dayOf(entry.at))}`,
        heroAmount: dollars(entry.cents),
        primaryColor: GREEN,
      },
    },
    details: {
      info: html(
        `${entry.name} paid you <b>${inDollars(total(similar))}</b> in ${similar.length} payment${similar.length > 1 ? 's' : ''}.`,
      ),
      transactions: records(state, similar),
    },
    impact: {
      info: html('This is how long it lasts.'),
      rows: [
        row(
          'Your balance went up',
          `${inDollars(entry.cents)} came in on ${inWords(dayOf(entry.at))}.`,
          'income_alerts.png',
        ),
      ],
      ...daysAhead(state, dayOf(entry.at), account),
    },
    recommendations: advice.income,
  };
}

function fee(state: Open, entry: Entry, similar: Entry[]): CardPage {
  return {
    cardTypeId: 'sc1',
    secondaryCardInfo: {
      title: entry.name,
      bgColor: '#FFF4F2',
      heroImage: 'bank-fees',
      heroText: 'Your bank charged',
      heroAmount: dollars(entry.cents),
      heroDate: `on ${inWords(dayOf(entry.at))}`,
      primaryColor: RED,
    },
    details: {
      faqs: [
        faq(
          'Why does my bank charge a fee?',
          'It paid for something that your balance didn’t cover, or that your account doesn’t include.',
        ),
      ],
      info: html(`Such fees have cost you <b>${inDollars(total(similar))}</b> so far.`),
      transactions: records(state, similar),
    },
    impact: {
      info: html('A fee is rarely the only one.'),
      rows: [
        row('Less for what you need', `${inDollars(total(similar))} went to your bank.`, 'bank_fees'),
        row(
          'The next payment can fail',
          'Each fee brings your balance closer to zero.',
          'warning-yellow.png',
        ),
      ],
    },
    recommendations: advice.fee,
  };
}

function bill(state: Open, entry: Entry, similar: Entry[]): CardPage {
  return {
    cardTypeId: 'sc3',
    secondaryCardInfo: {
      title: 'A bill was paid',
      bgColor: '#F2F7FE',
      heroImage: 'bills',
      heroText: entry.name,
      heroAmount: dollars(entry.cents),
      heroDate: `on ${inWords(dayOf(entry.at))}`,
    },
    details: {
      info: html(`${entry.name} takes its money each month.`),
      transactions: records(state, similar),
    },
    impact: {
      info: html('A bill that comes each month is best known in advance.'),
      next_month_subscriptions: dueNext(state, 'Due again', ({ name }) => name === entry.name),
    },
    recommendations: advice.bill,
  };
}

function spending(state: Open, entry: Entry, sameMonth: Entry[]): CardPage {
  const category = categoryOf(state, entry);
  const group = groupOf(category);
  return {
    cardTypeId: 'sc1',
    secondaryCardInfo: {
      title: `Spent on ${category.toLowerCase()}`,
      bgColor: `${group.color}18`,
      heroImage: fileOf(category),
      heroText: entry.name,
      heroAmount: dollars(entry.cents),
      heroDate: `on ${inWords(dayOf(entry.at))}`,
    },
    details: {
      info: html(
        `${category} cost you <b>${inDollars(total(sameMonth))}</b> in ${monthName(dayOf(entry.at))}.`,
      ),
      transactions: records(state, sameMonth),
    },
    impact: {
      info: html('Small amounts add up.'),
      rows: [
        row(
          `${inDollars(total(sameMonth) * 12)} in a year`,
          `That is what it comes to if each month is like ${monthName(dayOf(entry.at))}.`,
          'spend-alerts.png',
        ),
      ],
    },
    recommendations: advice.spending,
  };
}

/** A month's spending and its budget, by category. */
export function monthOfSpending(state: Open, month: string) {
  const categories = spendCategoriesOf(state, month).filter(({ amountDebited }) => amountDebited);
  const sum = (amounts: number[]) =>
    dollars(amounts.reduce((all, amount) => all + Math.round(amount * 100), 0));
  return {
    categories,
    spent: -sum(categories.map(({ amountDebited }) => amountDebited)),
    projected: sum(categories.map(({ projected }) => projected)),
  };
}

/** Details for a card that shows spending by month. */
function monthlySpending(state: Open, entry: Entry, sameMonth: Entry[]): CardPage {
  const page = spending(state, entry, sameMonth);
  const month = dayOf(entry.at).slice(0, 7);
  return {
    ...page,
    cardTypeId: 'sc4',
    secondaryCardInfo: {
      ...(page.secondaryCardInfo as object),
      heroText: 'Spent so far',
      heroAmount: dollars(total(sameMonth)),
      heroDate: `in ${monthName(month)}`,
    },
    details: {
      info: html('Your spending this month, by category:'),
      spendCategories: monthOfSpending(state, month).categories,
    },
  };
}

/** The details of a card about one transaction. */
function movement(state: Open, card: Source): CardPage | undefined {
  const { _id, cardKey, cardTypeId, sourceAccountId: account = '' } = card;
  const all = state.ledger.of(account).filter(({ kind }) => kind === 'bank');
  const entry = all.find(({ id }) => `insight-${id}` === _id);
  if (!entry) return undefined;
  const sameName = all.filter(({ name, to }) => name === entry.name && to === entry.to);
  if (cardKey === 'income_deposited') return income(state, entry, sameName, account);
  if (cardKey === 'overdraft_fee_charged') return fee(state, entry, sameName);
  if (cardKey === 'bill_paid') return bill(state, entry, sameName);
  const isSimilar = (one: Entry) =>
    one.to === entry.to &&
    categoryOf(state, one) === categoryOf(state, entry) &&
    dayOf(one.at).slice(0, 7) === dayOf(entry.at).slice(0, 7);
  const isThisMonth = dayOf(entry.at).slice(0, 7) === dayOf(state.now).slice(0, 7);
  const createPage = cardTypeId === 'pc4' && isThisMonth ? monthlySpending : spending;
  return createPage(state, entry, all.filter(isSimilar));
}

/** The details of cards that every user can get. */
export const usualPage = (state: Open, card: Source): CardPage | undefined =>
  card.cardKey === 'overdraft_likely' ? overdraft(state, card) : movement(state, card);
