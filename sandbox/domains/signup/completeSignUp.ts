import type { Person } from '../../people/person';

/** With a verified e-mail the identity check decides, unless it has refused already; on the wait-list it waits. */
export function completeSignUp({ detail }: Person) {
  detail.emailVerified = true;
  if (detail.userLoanStatus === 9 || detail.isKycCompleted || detail.kycCheck === 'blocked') return;
  Object.assign(detail, { isKycCompleted: true, kycCheck: 'qualified', userLoanStatus: 2 });
}
