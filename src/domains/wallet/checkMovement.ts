import { checkSuccess } from '../../api/checkSuccess';
import type { GraphQLFetchResult } from '../../api/graphQLFetcher';
import type { MoneyOutcome } from './moveMoney';

/**
 * For movements that the backend confirms with `success: true`. If `success` is missing, the money may have been moved
 * or not. `fallback` is the message for a refusal without a reason.
 */
export function checkMovement<T>(
  response: GraphQLFetchResult<T>,
  fallback?: string,
): GraphQLFetchResult<T> | MoneyOutcome<T> {
  const checked = checkSuccess(response, fallback);
  if (!checked || checked.isError) return checked;
  const [result] = Object.values<{ success?: boolean } | null | undefined>(checked.data ?? {});
  return result?.success ? checked : { kind: 'unknown' };
}
