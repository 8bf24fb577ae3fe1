import { graphQLFetcher } from '../../api/graphQLFetcher';
import { shareAnswer } from '../../api/sharedAnswers';
import { fundsSummaryQuery } from '../../operations/shared';
import { signOut } from '../../security/useSignOut';
import { stores } from '../../stores/stores';

/** Loads are counted: a late answer never takes the place of a newer one. */
let begun = 0;
let kept = 0;

/**
 * Asks for balances, limits and dues, and tells whether fresh ones are stored now. Parts of one page share a request,
 * unless it has to be sent `anew`.
 */
export async function loadFunds(anew: boolean): Promise<boolean> {
  const token = stores.session.idToken;
  const isStillHere = () => stores.session.idToken === token;
  begun += 1;
  const own = begun;
  const onTokenExpiry = async () => {
    if (isStillHere()) await signOut();
  };
  const answer = await shareAnswer(
    { document: fundsSummaryQuery, key: JSON.stringify([token, {}]), anew },
    () => graphQLFetcher(fundsSummaryQuery, { token, onTokenExpiry }),
  );
  const summary = answer && !answer.isError ? answer.data?.fundsSummary : undefined;
  if (!summary || !isStillHere()) return false;
  if (own < kept) return true;
  kept = own;
  stores.user.setFundsSummary(summary);
  return true;
}
