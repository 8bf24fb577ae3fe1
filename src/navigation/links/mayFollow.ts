import { readIsSignedIn } from '../../stores/readers';
import { stores } from '../../stores/stores';

/** Somebody has proven who they are, and their identity is still to be checked. */
function isUnchecked(): boolean {
  const { session, user } = stores;
  if (session.isAuthenticated && !user.detail?.userId) return false;
  const isProven =
    session.isAuthenticated || (!session.isCodeAsked && !!(session.idToken || session.provenPhone));
  return isProven && user.detail?.kycCheck !== 'qualified';
}

/** Pages that exist signed in and signed out, but aren't for everybody who follows a link to them. */
const followers: Record<string, () => boolean> = {
  // Signed out nobody has a lock, a tag or a plan.
  BiometricRegister: readIsSignedIn,
  Subscription: readIsSignedIn,
  InsuranceOnboard: readIsSignedIn,
  InsuranceQuotes: readIsSignedIn,
  Username: readIsSignedIn,
  // A number typed there begins a sign-up.
  PhoneNumber: () => !readIsSignedIn(),
  DateOfBirth: isUnchecked,
  VerifyIdentity: isUnchecked,
};

/** Whether a link may open the page for whoever is here now. */
export const mayFollow = (page: string): boolean => followers[page]?.() ?? true;
