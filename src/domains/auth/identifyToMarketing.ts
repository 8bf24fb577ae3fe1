import { dataOf } from '../../api/dataOf';
import type { GraphQLFetchResult } from '../../api/graphQLFetcher';
import { MarketingAutomationSuite } from '../../identity/MarketingAutomationSuite';
import { iterableJwtQuery } from '../../operations/auth';
import type { ResultOf, VariablesOf } from '../../operations/graphql';
import { stores } from '../../stores/stores';

type Fetch = (
  document: typeof iterableJwtQuery,
  options: { variables: VariablesOf<typeof iterableJwtQuery>; limitMs: number },
) => Promise<GraphQLFetchResult<ResultOf<typeof iterableJwtQuery>>>;

/** A sign-in waits for this step. */
const WAIT_MS = 5000;

/** Tells marketing automation who has signed in. Without a token for them it stays as it is. */
export async function identifyToMarketing(
  fetch: Fetch,
  email: string | null | undefined,
  userId: string | null | undefined,
): Promise<void> {
  const { secureEnv, session } = stores;
  if (!secureEnv.envs?.ITERABLE_API_KEY || !email || !userId) return;
  const { idToken } = session;
  const answer = await fetch(iterableJwtQuery, {
    variables: { input: { email, platform: 'app' } },
    limitMs: WAIT_MS,
  });
  const token = dataOf(answer)?.getIterableKivoJWT;
  // Nobody who signed out meanwhile is named again.
  if (token && session.idToken === idToken) MarketingAutomationSuite.setUserId(userId, token);
}
