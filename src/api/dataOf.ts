import type { GraphQLFetchResult } from './graphQLFetcher';

/** The data of a response, or `undefined` if the request failed, was refused, or was skipped as a repeat. */
export const dataOf = <T>(response: GraphQLFetchResult<T>): T | undefined =>
  (response && !response.isError && response.data) || undefined;
