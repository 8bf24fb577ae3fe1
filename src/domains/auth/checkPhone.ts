import { graphQLFetcher } from '../../api/graphQLFetcher';
import { LoanStatus } from '../../constants/enums';
import type { UserDetail } from '../../operations/user';
import { createDeviceCheck } from './createDeviceCheck';

/** Whether the user may use the app as soon as this phone has passed the fraud check. */
export const waitsForPhone = ({ userLoanStatus, kycCheck, sardineStatus }: Partial<UserDetail>): boolean =>
  userLoanStatus !== LoanStatus.BLOCKED && kycCheck === 'pending' && sardineStatus === 'pending';

/**
 * If the user only waits for the fraud check of this phone, runs that. Returns whether the phone may have passed: the
 * given record is outdated then, and has to be loaded again.
 */
export async function checkPhone(token: string, record?: UserDetail | null): Promise<boolean> {
  if (!record || !waitsForPhone(record)) return false;
  const check = createDeviceCheck((document, options) => graphQLFetcher(document, { ...options, token }));
  return check(true);
}
