import { dataOf } from '../../api/dataOf';
import { isUnknown } from '../../api/graphQLFetcher';
import { getSardineSessionKey } from '../../device/riskSignals';
import type { GraphQLFetch } from '../../hooks/useGraphQLFetch';
import { deviceCheck } from '../../operations/auth';

/**
 * Lets the backend check this phone for signs of fraud. With `retry` a failed check runs again, but the first result
 * counts. Resolves with true if the phone has passed, or may have passed because the result got lost: then the user's
 * record has to be loaded again, and decides.
 */
export const createDeviceCheck = (fetch: GraphQLFetch) => {
  const check = () =>
    fetch(deviceCheck, { variables: { input: { sardineSessionUUID: getSardineSessionKey() } } });
  return async (retry: boolean): Promise<boolean> => {
    const result = await check();
    const hasPassed = dataOf(result)?.deviceCheck?.success === true;
    if (!hasPassed && retry) await check();
    return hasPassed || isUnknown(result);
  };
};
