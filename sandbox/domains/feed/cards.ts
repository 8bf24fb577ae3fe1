import type { Entry } from '../../money/ledger';
import type { Open } from '../../money/open';
import type { BankAccount } from '../../money/wallet';
import { dayOf } from '../../time';
import { daysAfter, overdraftCardOf, tilesOf } from '../budget/ahead';
import { expected } from '../budget/figures';
import { groupOf, iconOf } from '../wallet/categories';
import { categoryOf } from '../wallet/transactions';
import { bill, figure, inDollars, inWords, type Look, list, RED, spends } from './heroes';

/** Button texts, by card key. The default is "See details". */
const buttonTexts: Record<string, string> = {
  income_deposited: 'See what it is for',
  overdraft_fee_charged: 'Avoid the next fee',
  bill_paid: 'See this bill',
  spent: 'See where it went',
  overdraft_likely: 'See the days ahead',
};

/** The fields that link a card to its details screen. */
export const detailsOf = (id: string, cardKey: string, at: number, account?: string) => ({
  showSecondary: true,
  navText: buttonTexts[cardKey] ?? 'See details',
  secondaryCardId: `secondary-${id}`,
  createdAt: new Date(at).toISOString(),
  updatedAt: new Date(at).toISOString(),
  sourceAccountId: account,
});

/** Chooses the card's layout: a single amount, or a chart or list if there are similar transactions. */
function lookOf(state: Open, entry: Entry, cardKey: string, account: string): Look {
  const earlier = state.ledger
    .of(account)
    .filter(({ number, kind }) => kind === 'bank' && number <= entry.number);
  const category = categoryOf(state, entry);
  const similar = earlier.filter((other) => other.to === entry.to && categoryOf(state, other) === category);
  if (cardKey === 'overdraft_fee_charged')
    return { cardTypeId: 'pc2', primaryCardInfo: list(state, similar.slice(-3)) };
  if (cardKey === 'bill_paid')
    return {
      cardTypeId: 'pc3',
      primaryCardInfo: bill(
        state,
        earlier.filter(({ name }) => name === entry.name),
      ),
    };
  if (cardKey === 'income_deposited') return figure(state, entry, 'Money in');
  const isNewest = !state.ledger
    .of(account)
    .some(
      (other) =>
        other.number > entry.number && other.to === entry.to && categoryOf(state, other) === category,
    );
  return isNewest && similar.length > 2
    ? { cardTypeId: 'pc4', primaryCardInfo: spends(similar) }
    : figure(state, entry, 'Spent');
}

/** The card for one bank transaction. */
function cardOf(state: Open, entry: Entry, { id: account, institutionId }: BankAccount) {
  const { name, cents } = entry;
  const category = categoryOf(state, entry);
  const isIn = entry.kind === 'bank' && state.wallet.accounts.some(({ id }) => id === entry.to);
  const amount = `<b>${inDollars(cents)}</b>`;
  const [cardKey, cardName, text] = isIn
    ? (['income_deposited', 'Money came in', `${name} paid you ${amount}.`] as const)
    : category === 'Bank fees'
      ? ([
          'overdraft_fee_charged',
          'Your bank charged a fee',
          `${name}: ${amount}. Let’s avoid the next one.`,
        ] as const)
      : entry.isRecurring
        ? (['bill_paid', 'A bill was paid', `${name} took ${amount}, and will again in a month.`] as const)
        : (['spent', `Spent on ${category.toLowerCase()}`, `${amount} went to ${name}.`] as const);
  const showsBankLogo = isIn || category === 'Bank fees';
  const _id = `insight-${entry.id}`;
  return {
    _id,
    cardKey,
    cardName,
    generatedComment: `<p>${text}</p>`,
    cardLogoId: showsBankLogo ? institutionId : iconOf(category),
    secondaryCategoryLogoId: iconOf(groupOf(category).name),
    displayDatetime: new Date(entry.at).toISOString(),
    ...detailsOf(_id, cardKey, entry.at, account),
    ...lookOf(state, entry, cardKey, account),
  };
}

const MAX_INSIGHTS = 40;

/** Latest first. */
export function insightsOf(state: Open, limit = MAX_INSIGHTS) {
  const { wallet, ledger } = state;
  return wallet.accounts
    .flatMap((account) =>
      ledger
        .of(account.id)
        .filter(({ kind, category }) => kind === 'bank' && category !== 'Transfer')
        .map((entry) => ({ entry, account })),
    )
    .sort((a, b) => b.entry.at - a.entry.at || b.entry.number - a.entry.number)
    .slice(0, limit)
    .map(({ entry, account }) => cardOf(state, entry, account));
}

/** One card for each account that will be overdrawn within the next days. */
export function overdraftsOf(state: Open) {
  const upcoming = expected(state);
  const days = daysAfter(dayOf(state.now));
  return state.wallet.accounts.flatMap(({ id, name, mask, institutionId }) => {
    const tile = tilesOf(state, upcoming, [id], days).find(({ projectedBalance }) => projectedBalance < 0);
    if (!tile) return [];
    const missing = inDollars(-Math.round(tile.projectedBalance * 100));
    const _id = overdraftCardOf(id);
    return {
      _id,
      cardKey: 'overdraft_likely',
      cardName: 'Overdraft likely',
      cardTypeId: 'pc12',
      ...detailsOf(_id, 'overdraft_likely', state.now, id),
      primaryCardInfo: {
        heroText: 'Short by',
        heroAmount: tile.projectedBalance,
        heroDate: `on ${inWords(tile.date)}`,
        heroImage: 'overdraft-alert',
        primaryColor: RED,
      },
      cardLogoId: institutionId,
      displayDatetime: new Date(state.now).toISOString(),
      generatedComment: `<p>On ${inWords(tile.date)}, ${name} ${mask} will be short of <b>${missing}</b>. Move money there before, and your bank charges no fee.</p>`,
    };
  });
}
