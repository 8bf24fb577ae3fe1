import type { Entry } from '../../money/ledger';
import { dollars } from '../../money/ledger';
import type { Open } from '../../money/open';
import { daysAfter, fileOf, overdraftCardOf, tilesOf } from '../budget/ahead';
import { groupOf } from '../budget/categories';
import { dayOf, expected } from '../budget/figures';
import { categoryOf } from '../wallet/transactions';

const inDollars = (cents: number) =>
  dollars(cents).toLocaleString('en-US', { style: 'currency', currency: 'USD' });

const inWords = (day: string) =>
  new Date(day).toLocaleDateString('en-US', { month: 'long', day: 'numeric', timeZone: 'UTC' });

/** What one movement on a bank account is worth telling. */
function cardOf(state: Open, entry: Entry, institutionId: string) {
  const { name, cents } = entry;
  const category = categoryOf(state, entry);
  const isIn = entry.kind === 'bank' && state.wallet.accounts.some(({ id }) => id === entry.to);
  const amount = `<b>${inDollars(cents)}</b>`;
  const [cardKey, cardName, text] = isIn
    ? ['income_deposited', 'Money came in', `${name} paid you ${amount}.`]
    : category === 'Bank fees'
      ? ['overdraft_fee_charged', 'Your bank charged a fee', `${name}: ${amount}. Let’s avoid the next one.`]
      : entry.isRecurring
        ? ['bill_paid', 'A bill was paid', `${name} took ${amount}, and will again in a month.`]
        : ['spent', `Spent on ${category.toLowerCase()}`, `${amount} went to ${name}.`];
  const isOfBank = isIn || category === 'Bank fees';
  return {
    ...{ _id: `insight-${entry.id}`, cardKey, cardName, generatedComment: `<p>${text}</p>` },
    cardLogoId: isOfBank ? institutionId : fileOf(category),
    secondaryCategoryLogoId: fileOf(groupOf(category).name),
    displayDatetime: new Date(entry.at).toISOString(),
  };
}

const MOST = 40;

/** The newest first. */
export function insightsOf(state: Open) {
  const { wallet, ledger } = state;
  return wallet.accounts
    .flatMap(({ id, institutionId }) =>
      ledger
        .of(id)
        .filter(({ kind, category }) => kind === 'bank' && category !== 'Transfer')
        .map((entry) => ({ entry, institutionId })),
    )
    .sort((a, b) => b.entry.at - a.entry.at || b.entry.number - a.entry.number)
    .slice(0, MOST)
    .map(({ entry, institutionId }) => cardOf(state, entry, institutionId));
}

/** One for each account that the coming payments will empty. */
export function overdraftsOf(state: Open) {
  const coming = expected(state);
  const days = daysAfter(dayOf(state.now));
  return state.wallet.accounts.flatMap(({ id, name, mask, institutionId }) => {
    const tile = tilesOf(state, coming, [id], days).find(({ projectedBalance }) => projectedBalance < 0);
    if (!tile) return [];
    const missing = inDollars(-Math.round(tile.projectedBalance * 100));
    return {
      ...{ _id: overdraftCardOf(id), cardKey: 'overdraft_likely', cardName: 'Overdraft likely' },
      ...{ cardLogoId: institutionId, displayDatetime: new Date(state.now).toISOString() },
      generatedComment: `<p>On ${inWords(tile.date)}, ${name} ${mask} will be short of <b>${missing}</b>. Move money there before, and your bank charges no fee.</p>`,
    };
  });
}
