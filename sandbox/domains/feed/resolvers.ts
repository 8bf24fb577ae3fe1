import { type Context, caller, type Input, open } from '../../context';
import type { Open } from '../../money/open';
import type { Person } from '../../people/person';
import { Refusal } from '../../refusal';
import { billRecord, daysAfter, tilesOf } from '../budget/ahead';
import { expected } from '../budget/figures';
import { cardsFor, reactions } from './reactions';

interface Page {
  skip: number;
  limit: number;
}

function pageOf<T>(all: T[], input?: Partial<Page> | null): T[] {
  const first = Math.max(0, input?.skip ?? 0);
  return all.slice(first, first + (input?.limit ?? 5));
}

/** When the feeds were first asked for that take a while. */
const begun = new WeakMap<Person, number>();

function isBeingBuilt({ person, now }: Open<Person>): boolean {
  const { buildSeconds } = person.feed ?? {};
  if (!buildSeconds) return false;
  if (!begun.has(person)) begun.set(person, now);
  return now < begun.get(person)! + buildSeconds * 1000;
}

const AD_EVENTS = ['impression', 'click', 'redirect-success'];

export const feed = {
  ...reactions,
  /** What became of an ad, for whoever pays for it. */
  createAdEvent({ input }: Input<{ userId: string; eventType: string }>, context: Context) {
    if (input?.userId !== caller(context).detail.userId) throw new Refusal('This is somebody else’s ad.');
    if (!AD_EVENTS.includes(input.eventType ?? '')) throw new Refusal(`Ads have no "${input.eventType}".`);
    return { success: true };
  },

  getPrimaryCards({ input }: Input<Page & { cardId: string }>, context: Context) {
    const cards = cardsFor(context);
    if (input?.cardId) return cards.filter(({ _id }) => _id === input.cardId);
    return isBeingBuilt(open(context)) ? { generatingFeed: true } : pageOf(cards, input);
  },
  getBookmarkedCards: ({ input }: Input<Page>, context: Context) =>
    pageOf(
      cardsFor(context).filter(({ isBookmarked }) => isBookmarked),
      input,
    ),
  getPfmInsights: ({ input }: Input<Page>, context: Context) =>
    pageOf(
      cardsFor(context).filter(({ _id }) => _id.startsWith('insight-')),
      input,
    ),

  getSecondaryCardImpact({ input }: Input<{ refDate: string; sourceAccountId: string }>, context: Context) {
    const state = open(context);
    const { refDate = '', sourceAccountId } = input ?? {};
    if (!/^\d{4}-\d\d-\d\d$/.test(refDate)) throw new Refusal('Please name the day.');
    const ids = state.wallet.accounts.map(({ id }) => id);
    const shown = sourceAccountId ? ids.filter((id) => id === sourceAccountId) : ids;
    const coming = expected(state).filter(({ account }) => shown.includes(account));
    return {
      upcomingTransactions: tilesOf(state, coming, shown, daysAfter(refDate)).map(
        ({ date, logoId, projectedBalance }) => ({
          ...{ date, projectionLogoId: logoId, projectedBalance },
          recurrentTransactions: coming
            .filter((one) => one.date === date)
            .map((one) => billRecord(state, one)),
        }),
      ),
    };
  },
};
