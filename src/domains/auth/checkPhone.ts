import { dataOf } from '../../api/dataOf';
import { graphQLFetcher } from '../../api/graphQLFetcher';
import { type UserDetail, userQuery } from '../../operations/shared';
import { watchPerson } from '../../stores/session';
import { createDeviceCheck } from './createDeviceCheck';

/**
 * If the user's identity check only waits for the fraud check of this phone, runs that. Returns the new user record if
 * the phone passes.
 */
export async function checkPhone(token: string, record?: UserDetail | null): Promise<UserDetail | undefined> {
  if (record?.kycCheck !== 'pending' || record.sardineStatus !== 'pending') return undefined;
  const isSameUser = watchPerson();
  const check = createDeviceCheck((document, options) => graphQLFetcher(document, { ...options, token }));
  if (!(await check(true))) return undefined;
  const result = await graphQLFetcher(userQuery, { token, isVGS: true, bypassDedup: true });
  return (isSameUser() && dataOf(result)?.getUser) || undefined;
}
