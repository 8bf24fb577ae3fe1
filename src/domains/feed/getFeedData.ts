import { graphQLFetcher } from '../../api/graphQLFetcher';
import { getBookmarkedCards, getPfmInsights, getPrimaryCards } from '../../operations/feed';
import type { PrimaryCards } from '../../operations/feedAnswers';
import { keepMarks, marksTurn } from './cardMarks';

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
  const data = await load();
  if (Array.isArray(data)) keepMarks(data, askedAt);
  return data;
}

/** One page of the feed, or of the budget's insights. */
export async function getFeedData(skip = 0, limit = 5, token?: string, insights = false): Promise<FeedPage> {
  const options = { token, variables: { input: { skip, limit } } };
  if (insights) {
    const data = await withMarks(async () => {
      const answer = await graphQLFetcher(getPfmInsights, options);
      return (answer && !answer.isError && answer.data?.getPfmInsights) || undefined;
    });
    return { skip, limit, data };
  }
  const data = await withMarks(async () => {
    const answer = await graphQLFetcher(getPrimaryCards, options);
    return (answer && !answer.isError && answer.data?.getPrimaryCards) || undefined;
  });
  return {
    ...{ skip, limit, data },
    generatingFeed: data && 'generatingFeed' in data ? data.generatingFeed : undefined,
  };
}

/** One page of what the person has bookmarked. */
export async function getBookmarkedCardData(skip = 0, limit = 5, token?: string): Promise<FeedPage> {
  const data = await withMarks(async () => {
    const answer = await graphQLFetcher(getBookmarkedCards, { token, variables: { input: { skip, limit } } });
    return (answer && !answer.isError && answer.data?.getBookmarkedCards) || undefined;
  });
  return { skip, limit, data };
}
