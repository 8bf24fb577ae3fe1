import { NO_RESPONSE } from '../../constants/messages';
import type { GraphQLFetch } from '../../hooks/useGraphQLFetch';
import { verifyVelocityCheckQuery } from '../../operations/wallet';
import { refusalIn } from '../../services/problemIn';
import { services } from '../../services/services';
import { fromCents } from '../../utils/money';

export type TransactionType = 'SEND' | 'ADD_MONEY';

export interface Refusal {
  message: string;
  /** A limit refused the payment. The help pages explain the limits. */
  isLimit: boolean;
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
  if (!result) return { message: services.t.do('error.fallback.network'), isLimit: false };
  if (result.isError) {
    const reason = refusalIn(result.error);
    return { message: reason ?? NO_RESPONSE, isLimit: !!reason };
  }
  if (result.data?.verifyVelocityCheck?.success === true) return undefined;
  return { message: NO_RESPONSE, isLimit: false };
}
