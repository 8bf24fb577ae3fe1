import { dataOf } from '../../api/dataOf';
import type { GraphQLFetchResult } from '../../api/graphQLFetcher';
import { MarketingAutomationSuite } from '../../identity/MarketingAutomationSuite';
import { iterableJwtQuery } from '../../operations/auth';
import type { ResultOf, VariablesOf } from '../../operations/graphql';
import { watchUser } from '../../stores/session';
import { stores } from '../../stores/stores';

type Fetch = (
  document: typeof iterableJwtQuery,
  options: { variables: VariablesOf<typeof iterableJwtQuery>; limitMs: number },
) => Promise<GraphQLFetchResult<ResultOf<typeof iterableJwtQuery>>>;

/** The sign-in waits for this request. */
const WAIT_MS = 5000;

/** Tells the marketing service which user has signed in. Does nothing if the backend returns no token for that. */
export async function identifyToMarketing(
  fetch: Fetch,
  email: string | null | undefined,
  userId: string | null | undefined,
): Promise<void> {
  const { secureEnv } = stores;
  if (!secureEnv.envs?.ITERABLE_API_KEY || !email || !userId) return;
  const isSameUser = watchUser();
  const result = await fetch(iterableJwtQuery, {
    variables: { input: { email, platform: 'app' } },
    limitMs: WAIT_MS,
  });
  const token = dataOf(result)?.getIterableKivoJWT;
  // The user may have signed out while this request ran.
  if (token && isSameUser()) MarketingAutomationSuite.setUserId(userId, token);
}
