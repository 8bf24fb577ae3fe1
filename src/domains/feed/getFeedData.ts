import { dataOf } from '../../api/dataOf';
import type { GraphQLFetch } from '../../hooks/useGraphQLFetch';
import { getBookmarkedCards, getPfmInsights, getPrimaryCards } from '../../operations/feed';
import type { PrimaryCards } from '../../operations/feedResponses';
import { watchUser } from '../../stores/session';
import { marksVersion, storeMarks, whenMarksSaved } from './cardMarks';

export interface FeedPage {
  skip: number;
  limit: number;
  /** The backend is still building the feed: there are no cards yet. */
  generatingFeed?: boolean;
  /** `undefined` if the request failed. */
  data?: PrimaryCards;
}

/** Stores the user's reactions, which the loaded cards contain. */
async function withMarks(load: () => Promise<PrimaryCards | undefined>): Promise<PrimaryCards | undefined> {
  const requestedAt = marksVersion();
  const isSameUser = watchUser();
  const data = await load();
  if (Array.isArray(data) && isSameUser()) storeMarks(data, requestedAt);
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
      const result = await fetch(getPfmInsights, options);
      return dataOf(result)?.getPfmInsights || undefined;
    }
    const result = await fetch(getPrimaryCards, options);
    return dataOf(result)?.getPrimaryCards || undefined;
  });
  const isBeingBuilt = !insights && data && 'generatingFeed' in data;
  return { skip, limit, data, generatingFeed: isBeingBuilt ? data.generatingFeed : undefined };
}

export async function getBookmarkedCardData(fetch: GraphQLFetch, skip = 0, limit = 5): Promise<FeedPage> {
  await whenMarksSaved();
  const data = await withMarks(async () => {
    const result = await fetch(getBookmarkedCards, { variables: { input: { skip, limit } } });
    return dataOf(result)?.getBookmarkedCards || undefined;
  });
  return { skip, limit, data };
}
