import type { GraphQLFailure, GraphQLFetchResult } from '../api/graphQLFetcher';
import { services } from './services';

/** The message to show for a failed request, or `undefined` if it succeeded. */
export function problemIn(response: GraphQLFetchResult<unknown>): string | undefined {
  if (!response) return services.t.do('error.fallback.network');
  return response.isError ? response.error.message || services.t.do('error.fallback.technical') : undefined;
}

/**
 * The backend's own reason for refusing a request. Messages of gateways and broken connections aren't meant for users.
 */
export const refusalIn = ({ message, statusCode, isUnanswered }: GraphQLFailure = {}): string | undefined =>
  (!isUnanswered && !statusCode && message) || undefined;
