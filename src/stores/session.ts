import type { SubscriptionType } from '../constants/enums';
import type { DebitCard } from '../operations/bankResponses';
import type { StatusFlags } from '../operations/signupResponses';
import type { UpdatePackage } from '../platform/updates/types';
import { calendarDay } from '../utils/dates';
import { createStore, withSetters } from './createStore';

/**
 * The state of the current money movement. If its outcome is unknown, no other movement can start until the app has
 * refetched the data that may have changed. "unknown" means that this hasn't succeeded yet, "checked" that it has, and
 * "changed" that the balance has changed while the user was reading that the outcome is unknown. "paying by card" means
 * that the user is on the card screen of a payment, where they can stay as long as they like.
 */
export type MoneyState = 'moving' | 'paying by card' | 'unknown' | 'checking' | 'checked' | 'changed';

/**
 * The phone number of a sign-up without a session, after its code was verified. `phoneNumber` may already hold another
 * number that the user has typed since.
 */
export interface ProvenPhone {
  phoneNumber: string | null;
  alias: string;
}

/** Reset at sign-out. Each field has a plain setter. */
const personal = {
  email: null as string | null,
  phoneNumber: null as string | null,
  provenPhone: null as ProvenPhone | null,
  /**
   * A sign-in code was requested. Until it is verified, the user may not be the one to whom the other fields belong.
   */
  isCodeAsked: false,
  cognitoSession: null as string | null,
  cognitoChallengeUsername: null as string | null,
  prefillError: false,
  isUnableToConnectSkipped: false,
  isDebitCardFailedSkipped: false,
  isDowngradeNoticeClosed: false,
  isBlockedForBiometricRegistration: false,
  isEmailVerifyOTPDroppedOffUser: false,
  isReceiverRequestPaymentApproval: false,
  getStatusData: null as StatusFlags | null,
  isNoCheckingAccountsWithULSNot3: false,
  isVarnHandleSet: false,
  isNotificationPermissionCheckDone: false,
  /** The conversation in the support chat is the current user's. `handOverChat` sets this. */
  ownsChat: false,
  doshJwtToken: '',
  kivoBoostEventLogged: false,
  kivoPINRequired: false,
  primaryDebitCardDetails: null as DebitCard | null,
  /** The user whom the backend has signed in by this phone's id. Read it with `readMoneyUserId`. */
  deviceUserId: null as string | null,
  /** Read it with `readMoneyState`, which also knows of an unfinished movement from before. */
  moneyState: null as MoneyState | null,
};

/** Reset at sign-out, but without plain setters: these fields only change through the methods below. */
const guarded = {
  accessToken: null as string | null,
  refreshToken: null as string | null,
  idToken: null as string | null,
  accessTokenExpiry: null as Date | null,
  isAuthenticated: false,
  dobMismatchPrefillError: false,
  mismatchedDob: '',
  freeTrailFeaturesFirstTimeExploring: [] as readonly string[],
  isPayWallExperiencedInAnyFeature: false,
  selectedSubscription: null as { plan: SubscriptionType; fees: string } | null,
};

/** Kept at sign-out. */
const lasting = {
  skipEmailReview: null as boolean | null,
  tokenizedPhoneNumber: null as string | null,
  /** Saved on the phone, so that the next start finishes a sign-out during which the app was closed. */
  isSignoutInProgress: false,
  /** The backend has refused the token or this phone. The landing screen shows a message about it once. */
  hasSessionEnded: false,
  isDeveloper: false,
  didUserIgnoreOtaUpdate: false,
  OTAUpdatePayload: null as UpdatePackage | null,
  signUpVerifyEmailLoading: false,
};

/** Tokens count as expired this long before they are, so that they don't expire during a request. */
const EXPIRY_MARGIN_SECONDS = 120;

export const session = createStore(
  {
    ...withSetters({ ...personal, ...lasting }),
    ...guarded,
    /** Changes with each `clear`. `watchUser` and `useGraphQLFetch` compare it. */
    sessionNumber: 0,

    setTokens(
      accessToken: string | null,
      refreshToken: string | null,
      idToken: string | null,
      lifetime?: number,
    ) {
      this.accessToken = accessToken ?? null;
      this.refreshToken = refreshToken ?? null;
      this.idToken = idToken ?? null;
      if (lifetime) this.accessTokenExpiry = new Date(Date.now() + (lifetime - EXPIRY_MARGIN_SECONDS) * 1000);
    },
    /** Signing in and signing out both end the sign-in challenge. */
    setIsAuthenticated(isAuthenticated: boolean) {
      this.cognitoChallengeUsername = null;
      this.cognitoSession = null;
      this.isAuthenticated = isAuthenticated;
    },
    setDobMismatchPrefillError(isMismatch: boolean, mismatchedDob: string) {
      this.dobMismatchPrefillError = isMismatch;
      // Some records also contain a time, but this value is compared with the day that the user enters next.
      this.mismatchedDob = calendarDay(mismatchedDob);
    },
    setFreeTrailFeaturesFirstTimeExploring(feature: string) {
      this.freeTrailFeaturesFirstTimeExploring = [...this.freeTrailFeaturesFirstTimeExploring, feature];
    },
    setIsPayWallExperiencedAnyFeature(isExperienced: boolean) {
      this.isPayWallExperiencedInAnyFeature = isExperienced;
    },
    setSelectedSubscription(plan: SubscriptionType, fees: string) {
      this.selectedSubscription = { plan, fees };
    },
    clear() {
      this.sessionNumber += 1;
      Object.assign(this, personal, guarded);
    },
  },
  {
    key: 'Session',
    // The settings hold the lock (PIN or biometrics). A session without its lock would be open to anyone.
    needs: 'Settings',
    dates: ['accessTokenExpiry'],
    fields: [
      'email',
      'phoneNumber',
      'tokenizedPhoneNumber',
      'idToken',
      'accessToken',
      'refreshToken',
      'accessTokenExpiry',
      'isAuthenticated',
      'freeTrailFeaturesFirstTimeExploring',
      'isPayWallExperiencedInAnyFeature',
      'deviceUserId',
      'isNoCheckingAccountsWithULSNot3',
      'isVarnHandleSet',
      'doshJwtToken',
      'selectedSubscription',
      'isBlockedForBiometricRegistration',
      'isSignoutInProgress',
      'ownsChat',
    ],
  },
);

export type Session = typeof session;

/**
 * For code that stores a response: call this before the request. The returned function tells whether the same user is
 * still signed in. If not, the response must be dropped, or the next user would get the first one's data.
 */
export function watchUser(): () => boolean {
  const { sessionNumber } = session;
  return () => session.sessionNumber === sessionNumber;
}
