import { dollars, type Entry, total } from '../../money/ledger';
import type { Open } from '../../money/open';
import { WORLD } from '../../money/wallet';
import type { Person } from '../../people/person';
import { pictureAt } from '../../pictures/address';
import { DAY, dayOf, HOUR } from '../../time';
import { spent } from '../advance/income';
import { expected, inMonth, spendShares, sumOf } from '../budget/figures';
import { fileOf as creditFileOf } from '../credit/summary';
import { fileOf, groupOf, spendGroups } from '../wallet/categories';
import { categoryOf } from '../wallet/transactions';
import { monthName, monthOfSpending } from './cardPages';
import { detailsOf } from './cards';
import { bill, GREEN, inWords, type Look, list, monthsUntil, RED, spends } from './heroes';

/** These cards show the bank's logo. */
const OF_BANKS = ['upcoming_payment', 'low_balance_alert', 'atm_withdrawal_fee_charged', 'nsf_fee_charged'];

type Info = Record<string, unknown>;
type CardContent = [
  cardTypeId: string,
  cardKey: string,
  cardName: string,
  text: string,
  info?: Info,
  more?: Info,
];

const newest = (entries: readonly Entry[], count: number) =>
  entries.toSorted((a, b) => a.at - b.at).slice(-count);

/** Income and spending by month. */
function inAndOut(state: Open, months: string[]): Info {
  const entries = state.ledger.of(state.wallet.accounts[0]!.id).filter(({ kind }) => kind === 'bank');
  const sumIn = (month: string, isIn: boolean) =>
    sumOf(
      inMonth(entries, month).filter(
        ({ to, category }) => (to !== WORLD) === isIn && category !== 'Transfer',
      ),
    );
  return {
    graph: months.map((month) => ({
      'yyyy-mm': month,
      income: sumIn(month, true),
      spend: sumIn(month, false),
    })),
    pastMonthColorIncomeColor: '#93C5FD',
    currentMonthColorIncomeColor: '#DBEAFE',
    pastMonthColorSpendColor: '#C4B5FD',
    currentMonthColorSpendColor: '#EDE9FE',
    disclaimer: '* The last month is not over: this is what we expect.',
  };
}

/** The two latest payments to the same payee, for comparison. */
function twoPayments(state: Open, entries: readonly Entry[]): Info {
  const [previous, last] = entries.slice(-2) as [Entry, Entry];
  return {
    ...bill(state, entries),
    graph: [previous, last].map(({ cents, at }) => ({
      'yyyy-mm': dayOf(at).slice(0, 7),
      amount: dollars(cents),
      label: inWords(dayOf(at)),
    })),
    changedAmount: Math.max(0, dollars(last.cents - previous.cents)),
  };
}

/** The month's budget by category. */
function monthBudget(state: Open, months: string[]): Info {
  const shares = spendShares(state).filter(({ entries }) => entries.length);
  const projected = ({ entries }: (typeof shares)[number]) => Math.round(sumOf(entries) / 2);
  const { graph } = inAndOut(state, months.slice(-2)) as { graph: { income: number; spend: number }[] };
  return {
    graph: shares.map((share) => ({
      primaryCategoryName: share.name,
      projected: projected(share),
      primaryColor: spendGroups.find(({ key }) => key === share.key)?.color,
    })),
    budget: shares.reduce((sum, share) => sum + projected(share), 0),
    month: Number(months.at(-1)!.slice(5)),
    graph_legend: { money_in: graph[0]?.income, money_out: graph[0]?.spend },
  };
}

/** Compares a month's spending with its budget. */
function besideBudget(state: Open, month: string, monthly: ReturnType<typeof spends>) {
  const { spent: amount, projected } = monthOfSpending(state, month);
  const isOver = amount > projected;
  return {
    name: `${isOver ? 'Over' : 'Within'} your budget for ${monthName(month)}`,
    text: isOver ? 'There is always a next month.' : 'Well done so far.',
    info: {
      ...monthly,
      graph: monthly.graph
        .filter((point) => point['yyyy-mm'] <= month)
        .map((point) => (point['yyyy-mm'] === month ? { ...point, amount } : point)),
      currentMonthExpenses: amount,
      currentMonthLegend: 'Spent',
      averageSpendLegend: 'Average spend',
      budget: projected,
      budgetLegend: isOver ? 'Over budget by' : 'Left',
      budgetColor: isOver ? '#FDA4AF' : '#BBF7D0',
    },
  };
}

/** One card of each kind, filled with the user's own transactions. */
export function everyKindOf(state: Open<Person>, origin: string) {
  const { now, wallet, detail } = state;
  const out = spent(state).toSorted((a, b) => a.at - b.at);
  const months = monthsUntil(dayOf(now).slice(0, 7), 6);
  const of = (category: string) => out.filter((entry) => categoryOf(state, entry) === category);
  const [phone, rent, fees] = ['Phone', 'Rent', 'Bank fees'].map(of) as [Entry[], Entry[], Entry[]];
  const week = out.filter(({ at }) => at > now - 7 * DAY);
  const next = expected(state).find(({ cents, date }) => cents < 0 && date > dayOf(now));
  const daysUntil = (date = dayOf(now)) => Math.round((Date.parse(date) - Date.parse(dayOf(now))) / DAY);
  const pay = expected(state).find(({ cents, date }) => cents > 0 && date > dayOf(now));
  const [score = 0, lastScore = score] = creditFileOf(state).scores;
  const account = wallet.accounts[0]!;
  const left = dollars(state.ledger.balance(account.id));
  const subscriptions = [
    ...new Set(out.filter(({ isRecurring }) => isRecurring).map(({ name }) => name)),
  ].map((name) => ({ merchantName: name, merchantLogoId: fileOf(name) }));
  const monthly = spends(out);
  // The card for the more expensive month comes first, because it's the one that can show an exceeded budget.
  const [highest, other] = months
    .slice(-2)
    .map((month) => besideBudget(state, month, monthly))
    .sort((a, b) => b.info.currentMonthExpenses - a.info.currentMonthExpenses) as [
    ReturnType<typeof besideBudget>,
    ReturnType<typeof besideBudget>,
  ];
  const food = out.filter((entry) => groupOf(categoryOf(state, entry)).key === 'food_and_drinks');
  const ad = (index: number) => ({
    adId: `feed-ad-${index}`,
    adUnitId: `unit-${index}`,
    adUserId: `ad-${detail.userId}`,
    providerType: 'insurance',
    carrier: 'Fairway Mutual',
    cardLogoId: 'insurance',
    url: `${origin}/quote?insurer=Fairway%20Mutual&position={position}&total={total_ads}`,
  });
  const picture = (name: string) => pictureAt(origin, `images/${name}`);
  const amountOf = (entries: readonly Entry[]) => -dollars(total(entries));

  const cards: CardContent[] = [
    [
      'pc12',
      'weekly_spends',
      'Your week',
      'That is what went out in seven days.',
      {
        heroText: 'Spent this week',
        heroAmount: amountOf(week),
        heroDate: `until ${inWords(dayOf(now))}`,
        heroImage: 'spends',
        primaryColor: RED,
      },
    ],
    [
      'pc102',
      'savings_tip',
      'A tip for payday',
      'What is gone on the first day is missed least.',
      {
        heroTextLine1: 'Put aside',
        heroTextLine2: '<b>$50</b> on each payday, and have <b>$1,300</b> in a year',
        heroImage: 'savings',
      },
    ],
    [
      'pc103',
      'upcoming_payment',
      'A bill is due soon',
      `${next?.entry.name} is next.`,
      {
        heroText: 'Due in',
        heroDays: daysUntil(next?.date),
        heroDate: next && inWords(next.date),
        heroImage: 'due-date',
        secondaryCategoryLogoId: 'utilities',
        merchantLogoId: next && fileOf(next.entry.name),
      },
    ],
    [
      'pc104',
      'savingAreNotEnough',
      'You could save more',
      'One fifth of what comes in is a good start.',
      {
        heroTextLine1: 'You kept',
        heroHighlightText: '4%',
        heroHighlightTextColor: RED,
        heroTextLine3: 'of what came in last month',
        heroImage: 'investments',
      },
    ],
    [
      'pc105',
      'payday',
      'Your next payday',
      'That is when your pay should arrive.',
      {
        heroText: 'Next pay in',
        heroDays: daysUntil(pay?.date),
        heroDate: pay && inWords(pay.date),
        heroImage: 'pay-check',
      },
    ],
    [
      'pc110',
      'low_balance_alert',
      'Your balance is low',
      `${account.name} ${account.mask} is running dry.`,
      { heroText: 'Left', heroAmount: left, heroDate: 'as of today', heroImage: 'balance-alert' },
    ],
    [
      'pc114',
      'atm_withdrawal_fee_charged',
      'Cash had its price',
      'Machines of your own bank charge nothing.',
      {
        heroText: 'Charged',
        heroAmount: amountOf(fees.slice(-1)),
        heroDate: 'by a machine',
        heroImage: 'withdraw',
        primaryColor: RED,
      },
    ],
    [
      'pc113',
      'partner_news',
      'News from a partner',
      'They asked us to pass it on.',
      {
        heroTextLine1: 'Eat out for',
        heroHighlightText: 'half',
        heroTextLine3: 'on every Tuesday',
        heroImage: 'restaurants',
        externalHeroImage: picture('coffee.png'),
      },
    ],
    [
      'pc11',
      'category_spends',
      'Spent on food & drinks',
      'Each visit is small, all of them are not.',
      list(state, inMonth(food, dayOf(food.at(-1)!.at).slice(0, 7))),
    ],
    [
      'pc101',
      'nsf_fee_charged',
      'Charged twice',
      'Ask your bank about the second one.',
      list(state, newest(fees, 2)),
    ],
    ['pc101', 'repeated_fees', 'The same fee again', 'It came each month.', list(state, newest(fees, 4))],
    ['pc106', 'bill_increased', 'A bill keeps growing', 'Some months ago it was less.', bill(state, phone)],
    ['pc4', 'spends_by_month', 'Half a year of spending', 'Six months side by side.', monthly],
    ['pc107', 'monthly_spends_a', highest.name, highest.text, highest.info],
    ['pc107', 'monthly_spends_b', other.name, other.text, other.info],
    [
      'pc108',
      'budget_reached',
      'Your budget and your habits',
      'They are not far apart.',
      {
        ...besideBudget(state, months.at(-1)!, monthly).info,
        budgetLegend: 'Budget',
        budgetColor: '#FDA4AF',
      },
    ],
    [
      'pc5',
      'bill_compared',
      'More than the last time',
      'The second bar is the newest.',
      { ...twoPayments(state, phone), level: 1 },
    ],
    ['pc6', 'income_and_spends', 'In and out', 'What came and what went.', inAndOut(state, months.slice(-4))],
    [
      'pc112',
      'income_and_spends_b',
      'Two months of money',
      'The last one isn’t over.',
      inAndOut(state, months.slice(-2)),
    ],
    [
      'pc7',
      'overpaid_subscription',
      'Do you use all of these?',
      'You can cancel what you don’t use.',
      {
        subscriptions,
        heroTextLine1: 'All of them together',
        heroTextLine2: 'each month',
        heroAmount: dollars(
          total(
            newest(
              out.filter(({ isRecurring }) => isRecurring),
              subscriptions.length,
            ),
          ),
        ),
      },
    ],
    [
      'pc115',
      'new_subscription',
      'A new subscription',
      'It is the first time that we see it.',
      {
        subscriptions: subscriptions.slice(0, 1),
        heroTextLine1: subscriptions[0]?.merchantName,
        heroAmount: -amountOf(out.filter(({ name }) => name === subscriptions[0]?.merchantName).slice(-1)),
        heroTextLine2: 'each month',
      },
    ],
    [
      'pc8',
      'credit_score',
      'Your credit score went up',
      'Bills that are paid in time did it.',
      {
        heroText: 'Your score',
        score,
        scoreChange: score - lastScore,
        trend_icon: 'trend',
        heroImage: 'credit-score',
        primaryColor: GREEN,
      },
    ],
    [
      'pc9',
      'credit_usage',
      'Your credit',
      'Using less than a third of it is best.',
      {
        heroTextLine1: 'You use little of your credit',
        heroTextLine2: 'That is good for your score.',
        heroImage: 'credit-card',
      },
    ],
    [
      'pc10',
      'identity_alert',
      'Your data was found',
      'An old password of yours was for sale.',
      { heroImage: 'dark-web' },
    ],
    [
      'pc15',
      'paid_more',
      'You paid more for your phone',
      'The new price holds since this month.',
      twoPayments(state, phone),
    ],
    [
      'pc109',
      'rent_increased',
      'The rent has changed',
      'Here are the last two payments.',
      twoPayments(state, rent),
    ],
    [
      'pc16',
      'month_budget',
      'What this month may cost',
      'Tap a part to see what it is for.',
      monthBudget(state, months),
    ],
    [
      'pc111',
      'next_budget',
      'A plan for the month',
      'It follows what you did before.',
      monthBudget(state, months),
    ],
    [
      'pc14',
      'milestone',
      'A year with us',
      'Thank you for being here.',
      undefined,
      // The backend sends `null` for some missing fields. This card makes sure that the app can handle it.
      {
        featuredImage: picture('success_landing.png'),
        primaryCardInfo: null,
        secondaryCardCTA: null,
        userNotes: null,
      },
    ],
    [
      'ad1',
      'insurance_quote',
      'Car insurance for less',
      'Drivers like you save.',
      {
        heroImage: picture('car-insurance.png'),
        heroTextLine1: 'Save up to',
        heroTextLine2: '$540 a year',
        heroTextLine3: 'with Fairway Mutual',
      },
      ad(1),
    ],
    [
      'ad3',
      'cashback',
      'Cash back where you shop',
      'Link a card, and it comes by itself.',
      {
        merchantLogoIds: subscriptions.slice(0, 4),
        heroTextLine1: 'Earn up to',
        heroTextLine2: '10% back',
        heroTextLine3: 'at shops that you know',
      },
      { navText: 'See all shops', cardLogoId: 'cashback' },
    ],
    [
      'ad2',
      'cashback_offers',
      'Offers near you',
      '',
      undefined,
      {
        offers: ['Corner Market', 'Noodle House', 'Northline Outfitters and Sporting Goods'].map(
          (brandName, index) => ({
            brandName,
            subTitle: `${5 + index}% cash back`,
            offerType: index ? 'Online' : 'In store',
            logo: picture(['offer-groceries.png', 'offer-restaurants.png', 'offer-shopping.png'][index]!),
          }),
        ),
      },
    ],
  ];

  return cards.map(([cardTypeId, cardKey, cardName, text, primaryCardInfo, more], index) => {
    const _id = `kind-${cardKey}`;
    const at = now - (index + 1) * HOUR;
    return {
      _id,
      cardKey,
      cardName,
      generatedComment: text && `<p>${text}</p>`,
      cardLogoId: OF_BANKS.includes(cardKey) ? account.institutionId : 'insights',
      displayDatetime: new Date(at).toISOString(),
      ...detailsOf(_id, cardKey, at, account.id),
      ...({ cardTypeId, primaryCardInfo } satisfies Look),
      ...more,
    };
  });
}
