import { dataOf } from '../../api/dataOf';
import { getSardineSessionKey } from '../../device/riskSignals';
import type { GraphQLFetch } from '../../hooks/useGraphQLFetch';
import { deviceCheck } from '../../operations/auth';

/**
 * Lets the backend check this phone for signs of fraud. With `retry` a failed check runs again, but the first result
 * counts.
 */
export const createDeviceCheck = (fetch: GraphQLFetch) => {
  const check = async () => {
    const variables = { input: { sardineSessionUUID: getSardineSessionKey() } };
    const result = await fetch(deviceCheck, { variables });
    return dataOf(result)?.deviceCheck?.success === true;
  };
  return async (retry: boolean): Promise<boolean> => {
    const hasPassed = await check();
    if (!hasPassed && retry) await check();
    return hasPassed;
  };
};
