import { readIsSignedIn } from '../../stores/readers';
import { stores } from '../../stores/stores';

/** True after the sign-in or the code for the phone number, until the user has passed the identity check. */
function needsIdentityCheck(): boolean {
  const { session, user } = stores;
  if (session.isAuthenticated && !user.detail?.userId) return false;
  const isIdentified =
    session.isAuthenticated || (!session.isCodeAsked && !!(session.idToken || session.provenPhone));
  return isIdentified && user.detail?.kycCheck !== 'qualified';
}

/** Screens that exist both signed in and signed out, but that not every user may open by a link. */
const conditions: Record<string, () => boolean> = {
  // Signed-out users have no lock, tag or plan.
  BiometricRegister: readIsSignedIn,
  Subscription: readIsSignedIn,
  InsuranceOnboard: readIsSignedIn,
  InsuranceQuotes: readIsSignedIn,
  Username: readIsSignedIn,
  // This screen starts a sign-up.
  PhoneNumber: () => !readIsSignedIn(),
  DateOfBirth: needsIdentityCheck,
  VerifyIdentity: needsIdentityCheck,
};

/** Whether a link may open the screen for the current user. */
export const mayFollow = (page: string): boolean => conditions[page]?.() ?? true;
