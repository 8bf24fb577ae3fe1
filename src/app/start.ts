import { getEnvironmentVariables } from '../api/getEnvironmentVariables';
import { graphQLFetcher } from '../api/graphQLFetcher';
import type { InitialRoute } from '../navigation/RootNavigator';
import { userQuery } from '../operations/shared';
import { initServices } from '../services/services';
import { hydrateStores, stores } from '../stores/stores';

/** Everything between the launch and the first screen, which it chooses. */
export async function start(): Promise<InitialRoute> {
  await hydrateStores();
  const { secureEnv, session, user } = stores;
  const environment = await getEnvironmentVariables();
  if (environment?.VGS_HOSTNAME) secureEnv.set(environment);
  await initServices();
  if (session.idToken) {
    const answer = await graphQLFetcher(userQuery, { token: session.idToken, isVGS: true });
    if (answer && !answer.isError) user.setUserDetail(answer.data?.getUser);
  }
  return {};
}
