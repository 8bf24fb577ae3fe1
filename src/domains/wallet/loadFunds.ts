import { dataOf } from '../../api/dataOf';
import { type GraphQLFetchResult, graphQLFetcher } from '../../api/graphQLFetcher';
import { shareResponse } from '../../api/sharedResponses';
import { sharedKey } from '../../hooks/useSharedFetch';
import type { ResultOf } from '../../operations/graphql';
import { fundsSummaryQuery } from '../../operations/shared';
import { endSession } from '../../security/useSignOut';
import { watchPerson } from '../../stores/session';
import { stores } from '../../stores/stores';

type Answer = GraphQLFetchResult<ResultOf<typeof fundsSummaryQuery>>;

/** Loads are counted: a late answer never takes the place of a newer one. */
let begun = 0;
let kept = 0;

/** Keeps the balances, limits and dues that `ask` brings, for everybody who shows them. */
export async function keepFunds(ask: () => Promise<Answer>): Promise<Answer> {
  const isSameUser = watchPerson();
  begun += 1;
  const own = begun;
  const answer = await ask();
  const summary = dataOf(answer)?.fundsSummary;
  if (summary && own > kept && isSameUser()) {
    kept = own;
    stores.user.setFundsSummary(summary);
  }
  return answer;
}

/** Asks for balances, limits and dues as they are now, and tells whether they are stored. */
export async function loadFunds(): Promise<boolean> {
  const isSameUser = watchPerson();
  const token = stores.session.idToken;
  const onTokenExpiry = () => endSession(token);
  const answer = await keepFunds(() => graphQLFetcher(fundsSummaryQuery, { token, onTokenExpiry }));
  return !!dataOf(answer)?.fundsSummary && isSameUser();
}

/** Somebody who types a PIN slowly gets the balance as it is then. */
const PREPARED_MS = 10_000;

/** Asks for what Home shows first while the PIN is still being typed. Home takes this answer if it comes soon. */
export function prepareFunds(): void {
  const sharing = { document: fundsSummaryQuery, key: sharedKey(), isRefetch: false, cacheMs: PREPARED_MS };
  const { idToken: token } = stores.session;
  void keepFunds(() => shareResponse(sharing, () => graphQLFetcher(fundsSummaryQuery, { token })));
}
