import { graphQLFetcher } from '../../api/graphQLFetcher';
import type { UserDetail } from '../../operations/shared';
import { createDeviceCheck } from './createDeviceCheck';

/**
 * If the user's identity check only waits for the fraud check of this phone, runs that. Returns whether the phone may
 * have passed: the given record is outdated then, and has to be loaded again.
 */
export async function checkPhone(token: string, record?: UserDetail | null): Promise<boolean> {
  if (record?.kycCheck !== 'pending' || record.sardineStatus !== 'pending') return false;
  const check = createDeviceCheck((document, options) => graphQLFetcher(document, { ...options, token }));
  return check(true);
}
