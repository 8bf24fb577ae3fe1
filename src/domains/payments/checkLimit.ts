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

/** Why this much can't be moved now; nothing when it can. Without an amount: why nothing can. */
export async function checkLimit(
  fetch: GraphQLFetch,
  transactionType: TransactionType,
  cents?: number,
): Promise<Refusal | undefined> {
  const input = { transactionType, ...(cents !== undefined && { amount: fromCents(cents) }) };
  const answer = await fetch(verifyVelocityCheckQuery, { variables: { input } });
  if (!answer) return { message: services.t.do('error.fallback.network'), isByBackend: false };
  if (answer.isError)
    return { message: answer.error.message || NO_RESPONSE, isByBackend: !answer.error.isUnanswered };
  if (answer.data?.verifyVelocityCheck?.success === true) return undefined;
  return { message: NO_RESPONSE, isByBackend: false };
}
