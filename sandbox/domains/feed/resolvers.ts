import { type Context, caller, type Input, open } from '../../context';
import type { Open } from '../../money/open';
import type { Person } from '../../people/person';
import { Refusal } from '../../refusal';
import { isWanted } from './alertKinds';
import { billsFrom } from './cardPages';
import { daysAhead } from './daysAhead';
import { pageBehind } from './kindPages';
import { cardsFor, reactions } from './reactions';

interface Page {
  skip: number;
  limit: number;
}

function pageOf<T>(all: T[], input?: Partial<Page> | null): T[] {
  const first = Math.max(0, input?.skip ?? 0);
  return all.slice(first, first + (input?.limit ?? 5));
}

/** When the feed was requested first, for users whose feed takes time to build. */
const firstRequests = new WeakMap<Person, number>();

function isBeingBuilt({ person, now }: Open<Person>): boolean {
  const { buildSeconds } = person.feed ?? {};
  if (!buildSeconds) return false;
  if (!firstRequests.has(person)) firstRequests.set(person, now);
  return now < firstRequests.get(person)! + buildSeconds * 1000;
}

const DAY = /^\d{4}-\d\d-\d\d$/;
const AD_EVENTS = ['impression', 'click', 'redirect-success'];

export const feed = {
  ...reactions,
  /** Advertisers are billed by these events. */
  createAdEvent({ input }: Input<{ userId: string; eventType: string }>, context: Context) {
    if (input?.userId !== caller(context).detail.userId) throw new Refusal('This is somebody else’s ad.');
    if (!AD_EVENTS.includes(input.eventType ?? '')) throw new Refusal(`Ads have no "${input.eventType}".`);
    return { success: true };
  },

  getPrimaryCards({ input }: Input<Page & { cardId: string }>, context: Context) {
    const cards = cardsFor(context);
    if (input?.cardId) return cards.filter(({ _id }) => _id === input.cardId);
    const state = open(context);
    return isBeingBuilt(state)
      ? { generatingFeed: true }
      : pageOf(
          cards.filter((card) => isWanted(state.person, card)),
          input,
        );
  },
  getBookmarkedCards: ({ input }: Input<Page>, context: Context) =>
    pageOf(
      cardsFor(context).filter(({ isBookmarked }) => isBookmarked),
      input,
    ),
  getPfmInsights: ({ input }: Input<Page>, context: Context) =>
    pageOf(
      cardsFor(context).filter((card) => card._id.startsWith('insight-') && isWanted(caller(context), card)),
      input,
    ),

  /** The details screen of a card. */
  getSecondaryCard({ input }: Input<{ secondaryCardId: string }>, context: Context) {
    const requestedId = input?.secondaryCardId;
    const card = cardsFor(context).find(
      ({ secondaryCardId }) => requestedId && secondaryCardId === requestedId,
    );
    const page = card && pageBehind(open(context), card, context.origin);
    if (!page) throw new Refusal('There is no such page.');
    return page;
  },
  getUpcomingSpends({ input }: Input<{ refDate: string }>, context: Context) {
    const { refDate = '' } = input ?? {};
    if (!DAY.test(refDate)) throw new Refusal('Please name the day.');
    return { upcomingSpends: { spends: billsFrom(open(context), refDate) } };
  },

  getSecondaryCardImpact({ input }: Input<{ refDate: string; sourceAccountId: string }>, context: Context) {
    const state = open(context);
    const { refDate = '', sourceAccountId } = input ?? {};
    if (!DAY.test(refDate)) throw new Refusal('Please name the day.');
    return daysAhead(state, refDate, sourceAccountId || undefined);
  },
};
