import { dataOf } from '../../api/dataOf';
import { getSardineSessionKey } from '../../device/riskSignals';
import type { GraphQLFetch } from '../../hooks/useGraphQLFetch';
import { deviceCheck } from '../../operations/auth';

/** Lets the backend look at this phone; with `retry` it may look once more, though the first look decides. */
export const createDeviceCheck = (fetch: GraphQLFetch) => {
  const check = async () => {
    const variables = { input: { sardineSessionUUID: getSardineSessionKey() } };
    const answer = await fetch(deviceCheck, { variables });
    return dataOf(answer)?.deviceCheck?.success === true;
  };
  return async (retry: boolean): Promise<boolean> => {
    const hasPassed = await check();
    if (!hasPassed && retry) await check();
    return hasPassed;
  };
};
