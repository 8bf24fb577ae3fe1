import { NO_RESPONSE } from '../constants/messages';
import type { GraphQLFetchResult } from './graphQLFetcher';

/**
 * Many mutations refuse with `success: false` in their response instead of an error, and then nothing has changed. This
 * turns such a response into an error with the backend's message, or with `fallback` if there is none. A response without
 * `success` isn't a refusal, because the backend can leave that field out.
 */
export function checkSuccess<T>(
  response: GraphQLFetchResult<T>,
  fallback = NO_RESPONSE,
): GraphQLFetchResult<T> {
  if (!response || response.isError) return response;
  const [result] = Object.values<{ success?: boolean; message?: string } | null | undefined>(
    response.data ?? {},
  );
  return result?.success === false
    ? { isError: true, error: { message: result.message || fallback } }
    : response;
}
