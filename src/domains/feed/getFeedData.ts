import { graphQLFetcher } from '../../api/graphQLFetcher';
import { getPfmInsights, getPrimaryCards } from '../../operations/feed';
import type { PrimaryCards } from '../../operations/feedAnswers';

export interface FeedPage {
  skip: number;
  limit: number;
  /** The backend is still building the feed: there are no cards yet. */
  generatingFeed?: boolean;
  /** Absent when the page couldn't be had. */
  data?: PrimaryCards;
}

/** One page of the feed, or of the budget's insights. */
export async function getFeedData(skip = 0, limit = 5, token?: string, insights = false): Promise<FeedPage> {
  const options = { token, variables: { input: { skip, limit } } };
  if (insights) {
    const answer = await graphQLFetcher(getPfmInsights, options);
    return { skip, limit, data: (answer && !answer.isError && answer.data?.getPfmInsights) || undefined };
  }
  const answer = await graphQLFetcher(getPrimaryCards, options);
  const data = (answer && !answer.isError && answer.data?.getPrimaryCards) || undefined;
  return {
    ...{ skip, limit, data },
    generatingFeed: data && 'generatingFeed' in data ? data.generatingFeed : undefined,
  };
}
