import type { Person } from '../../people/person';

/**
 * Called when the e-mail is verified. Users then pass the identity check, except those who were refused or are on the
 * wait-list.
 */
export function completeSignUp({ detail }: Person) {
  detail.emailVerified = true;
  if (detail.userLoanStatus === 9 || detail.isKycCompleted || detail.kycCheck === 'blocked') return;
  Object.assign(detail, { isKycCompleted: true, kycCheck: 'qualified', userLoanStatus: 2 });
}
