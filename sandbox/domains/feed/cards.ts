import type { Entry } from '../../money/ledger';
import type { Open } from '../../money/open';
import type { BankAccount } from '../../money/wallet';
import { dayOf } from '../../time';
import { daysAfter, fileOf, overdraftCardOf, tilesOf } from '../budget/ahead';
import { groupOf } from '../budget/categories';
import { expected } from '../budget/figures';
import { categoryOf } from '../wallet/transactions';
import { bill, figure, inDollars, inWords, type Look, list, RED, spends } from './heroes';

/** What its button says, by what a card has found. */
const ways: Record<string, string> = {
  income_deposited: 'See what it is for',
  overdraft_fee_charged: 'Avoid the next fee',
  bill_paid: 'See this bill',
  spent: 'See where it went',
  overdraft_likely: 'See the days ahead',
};

/** What the page behind a card needs to know of it, and when it was made. */
export const detailsOf = (id: string, cardKey: string, at: number, account?: string) => ({
  showSecondary: true,
  navText: ways[cardKey] ?? 'See details',
  secondaryCardId: `secondary-${id}`,
  createdAt: new Date(at).toISOString(),
  updatedAt: new Date(at).toISOString(),
  sourceAccountId: account,
});

/** How a movement is shown: beside others of its kind, or by itself. */
function lookOf(state: Open, entry: Entry, cardKey: string, account: string): Look {
  const before = state.ledger
    .of(account)
    .filter(({ number, kind }) => kind === 'bank' && number <= entry.number);
  const category = categoryOf(state, entry);
  const alike = before.filter((other) => other.to === entry.to && categoryOf(state, other) === category);
  if (cardKey === 'overdraft_fee_charged')
    return { cardTypeId: 'pc2', primaryCardInfo: list(state, alike.slice(-3)) };
  if (cardKey === 'bill_paid')
    return {
      cardTypeId: 'pc3',
      primaryCardInfo: bill(
        state,
        before.filter(({ name }) => name === entry.name),
      ),
    };
  if (cardKey === 'income_deposited') return figure(state, entry, 'Money in');
  const isNewest = !state.ledger
    .of(account)
    .some(
      (other) =>
        other.number > entry.number && other.to === entry.to && categoryOf(state, other) === category,
    );
  return isNewest && alike.length > 2
    ? { cardTypeId: 'pc4', primaryCardInfo: spends(alike) }
    : figure(state, entry, 'Spent');
}

/** What one movement on a bank account is worth telling. */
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
  const isOfBank = isIn || category === 'Bank fees';
  const _id = `insight-${entry.id}`;
  return {
    _id,
    cardKey,
    cardName,
    generatedComment: `<p>${text}</p>`,
    cardLogoId: isOfBank ? institutionId : fileOf(category),
    secondaryCategoryLogoId: fileOf(groupOf(category).name),
    displayDatetime: new Date(entry.at).toISOString(),
    ...detailsOf(_id, cardKey, entry.at, account),
    ...lookOf(state, entry, cardKey, account),
  };
}

const MOST = 40;

/** The newest first. */
export function insightsOf(state: Open, most = MOST) {
  const { wallet, ledger } = state;
  return wallet.accounts
    .flatMap((account) =>
      ledger
        .of(account.id)
        .filter(({ kind, category }) => kind === 'bank' && category !== 'Transfer')
        .map((entry) => ({ entry, account })),
    )
    .sort((a, b) => b.entry.at - a.entry.at || b.entry.number - a.entry.number)
    .slice(0, most)
    .map(({ entry, account }) => cardOf(state, entry, account));
}

/** One for each account that the coming payments will empty. */
export function overdraftsOf(state: Open) {
  const coming = expected(state);
  const days = daysAfter(dayOf(state.now));
  return state.wallet.accounts.flatMap(({ id, name, mask, institutionId }) => {
    const tile = tilesOf(state, coming, [id], days).find(({ projectedBalance }) => projectedBalance < 0);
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
