import { NO_RESPONSE } from '../../constants/messages';
import type { GraphQLFetch } from '../../hooks/useGraphQLFetch';
import { verifyVelocityCheckQuery } from '../../operations/wallet';
import { services } from '../../services/services';
import { fromCents } from '../../utils/money';

export type TransactionType = 'SEND' | 'ADD_MONEY';

interface Refusal {
  message: string;
  isByBackend: boolean;
}

/**
 * Returns the reason why the user can't move this amount now, or `undefined` if they can. Without an amount it checks
 * whether they can move any money.
 */
export async function checkLimit(
  fetch: GraphQLFetch,
  transactionType: TransactionType,
  cents?: number,
): Promise<Refusal | undefined> {
  const input = { transactionType, ...(cents !== undefined && { amount: fromCents(cents) }) };
  const result = await fetch(verifyVelocityCheckQuery, { variables: { input } });
  if (!result) return { message: services.t.do('error.fallback.network'), isByBackend: false };
  if (result.isError)
    return { message: result.error.message || NO_RESPONSE, isByBackend: !result.error.isUnanswered };
  if (result.data?.verifyVelocityCheck?.success === true) return undefined;
  return { message: NO_RESPONSE, isByBackend: false };
}
