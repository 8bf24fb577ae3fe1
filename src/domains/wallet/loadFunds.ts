import { dataOf } from '../../api/dataOf';
import { type GraphQLFetchResult, graphQLFetcher } from '../../api/graphQLFetcher';
import { shareResponse } from '../../api/sharedResponses';
import { sharedKey } from '../../hooks/useSharedFetch';
import type { ResultOf } from '../../operations/graphql';
import { fundsSummaryQuery } from '../../operations/wallet';
import { endSession } from '../../security/useSignOut';
import { watchUser } from '../../stores/session';
import { stores } from '../../stores/stores';

type FundsResult = GraphQLFetchResult<ResultOf<typeof fundsSummaryQuery>>;

/**
 * Requests are numbered, so that a late response never replaces newer balances. These are the latest one, the one whose
 * balances are stored, and the first one whose balances can't be outdated.
 */
let latestId = 0;
let storedId = 0;
let firstFreshId = 0;

/** Stores the balances, limits and dues that `request` loads, for all screens that show them. */
export async function storeFunds(request: () => Promise<FundsResult>): Promise<FundsResult> {
  const isSameUser = watchUser();
  latestId += 1;
  const requestId = latestId;
  const result = await request();
  const summary = dataOf(result)?.fundsSummary;
  if (!summary) firstFreshId = Math.max(firstFreshId, requestId + 1);
  if (summary && requestId > storedId && isSameUser()) {
    storedId = requestId;
    stores.user.setFundsSummary(summary);
  }
  return result;
}

/**
 * Refetches balances, limits and dues. Resolves with true if they are stored. With `keepsSession` a refused token doesn't
 * sign the user out.
 */
export async function loadFunds({ keepsSession = false } = {}): Promise<boolean> {
  const isSameUser = watchUser();
  firstFreshId = latestId + 1;
  const token = stores.session.idToken;
  const onTokenExpiry = keepsSession ? undefined : () => endSession(token);
  const result = await storeFunds(() => graphQLFetcher(fundsSummaryQuery, { token, onTokenExpiry }));
  return !!dataOf(result)?.fundsSummary && isSameUser();
}

/** Whether the stored balances may be outdated: a later request for them has failed, or `loadFunds` is still running. */
export const areFundsStale = (): boolean => storedId < firstFreshId;

/** If entering the PIN takes longer than this, Home requests the balance again. */
const PREFETCH_MS = 10_000;

/** Loads the balance for Home while the user enters the PIN. */
export function prepareFunds(): void {
  const sharing = { document: fundsSummaryQuery, key: sharedKey(), isRefetch: false, cacheMs: PREFETCH_MS };
  const { idToken: token } = stores.session;
  void storeFunds(() => shareResponse(sharing, () => graphQLFetcher(fundsSummaryQuery, { token })));
}
