import type { GraphQLFetchResult } from './graphQLFetcher';

/** What a call has brought; nothing when it failed, was refused or held back. */
export const dataOf = <T>(answer: GraphQLFetchResult<T>): T | undefined =>
  (answer && !answer.isError && answer.data) || undefined;
