import { graphQLFetcher } from '../../api/graphQLFetcher';
import { fundsSummaryQuery } from '../../operations/shared';
import { signOut } from '../../security/useSignOut';
import { stores } from '../../stores/stores';

/** Loads are counted: a late answer never takes the place of a newer one. */
let begun = 0;
let kept = 0;

/** Asks for balances, limits and dues as they are now, and tells whether they are stored. */
export async function loadFunds(): Promise<boolean> {
  const token = stores.session.idToken;
  const isStillHere = () => stores.session.idToken === token;
  const onTokenExpiry = async () => {
    if (isStillHere()) await signOut();
  };
  begun += 1;
  const own = begun;
  const answer = await graphQLFetcher(fundsSummaryQuery, { token, onTokenExpiry });
  const summary = answer && !answer.isError ? answer.data?.fundsSummary : undefined;
  if (!summary || !isStillHere()) return false;
  if (own < kept) return true;
  kept = own;
  stores.user.setFundsSummary(summary);
  return true;
}
