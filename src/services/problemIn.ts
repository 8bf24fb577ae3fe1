import type { GraphQLFailure, GraphQLFetchResult } from '../api/graphQLFetcher';
import { services } from './services';

/** The message to show when a call brought no answer or a refusal. */
export function problemIn(answer: GraphQLFetchResult<unknown>): string | undefined {
  if (!answer) return services.t.do('error.fallback.network');
  return answer.isError ? answer.error.message || services.t.do('error.fallback.technical') : undefined;
}

/** Why the backend itself said no, in its own words. What got lost on the way has no reason to tell. */
export const refusalIn = ({ message, statusCode, isUnanswered }: GraphQLFailure = {}): string | undefined =>
  (!isUnanswered && !statusCode && message) || undefined;
