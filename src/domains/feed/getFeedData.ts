import { dataOf } from '../../api/dataOf';
import type { GraphQLFetch } from '../../hooks/useGraphQLFetch';
import { getBookmarkedCards, getPfmInsights, getPrimaryCards } from '../../operations/feed';
import type { PrimaryCards } from '../../operations/feedAnswers';
import { watchPerson } from '../../stores/session';
import { keepMarks, marksTold, marksTurn } from './cardMarks';

export interface FeedPage {
  skip: number;
  limit: number;
  /** The backend is still building the feed: there are no cards yet. */
  generatingFeed?: boolean;
  /** Absent when the page couldn't be had. */
  data?: PrimaryCards;
}

/** Cards bring along what the person did with them. */
async function withMarks(load: () => Promise<PrimaryCards | undefined>): Promise<PrimaryCards | undefined> {
  const askedAt = marksTurn();
  const isSameUser = watchPerson();
  const data = await load();
  if (Array.isArray(data) && isSameUser()) keepMarks(data, askedAt);
  return data;
}

/** One page of the feed, or of the budget's insights. */
export async function getFeedData(
  fetch: GraphQLFetch,
  skip = 0,
  limit = 5,
  insights = false,
): Promise<FeedPage> {
  const options = { variables: { input: { skip, limit } } };
  const data = await withMarks(async () => {
    if (insights) {
      const answer = await fetch(getPfmInsights, options);
      return dataOf(answer)?.getPfmInsights || undefined;
    }
    const answer = await fetch(getPrimaryCards, options);
    return dataOf(answer)?.getPrimaryCards || undefined;
  });
  const isBeingBuilt = !insights && data && 'generatingFeed' in data;
  return { skip, limit, data, generatingFeed: isBeingBuilt ? data.generatingFeed : undefined };
}

/** One page of what the person has bookmarked. */
export async function getBookmarkedCardData(fetch: GraphQLFetch, skip = 0, limit = 5): Promise<FeedPage> {
  await marksTold();
  const data = await withMarks(async () => {
    const answer = await fetch(getBookmarkedCards, { variables: { input: { skip, limit } } });
    return dataOf(answer)?.getBookmarkedCards || undefined;
  });
  return { skip, limit, data };
}
