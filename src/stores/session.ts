import type { SubscriptionType } from '../constants/enums';
import type { StatusFlags } from '../operations/answers';
import type { DebitCard } from '../operations/moneyAnswers';
import type { UpdatePackage } from '../platform/updates';
import { calendarDay } from '../utils/dates';
import { createStore, withSetters } from './createStore';

/**
 * Money on its way. A movement whose outcome nobody knows keeps the next one back until what it may have changed was
 * loaded anew: "unknown" when that has failed so far, "checked" once it stands.
 */
export type MoneyState = 'moving' | 'unknown' | 'checking' | 'checked';

/** The number of a sign-up that has no session yet. Unlike the one typed last, its code was right. */
export interface ProvenPhone {
  phoneNumber: string | null;
  alias: string;
}

/** What a sign-out restores, with the plain setter of each field. */
const personal = {
  email: null as string | null,
  phoneNumber: null as string | null,
  provenPhone: null as ProvenPhone | null,
  /** Somebody has asked for a code: until it was right, they need not be whoever was here before. */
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
  doshJwtToken: '',
  kivoBoostEventLogged: false,
  kivoPINRequired: false,
  cardDeclinedWhileSendingMoney: false,
  primaryDebitCardDetails: null as DebitCard | null,
  moneyState: null as MoneyState | null,
  /** Outlives the app: whoever closed it before the outcome came doesn't know it either. */
  isMoneySent: false,
};

/** What a sign-out restores too; these change only through methods of their own. */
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

/** What a sign-out leaves alone. */
const lasting = {
  skipEmailReview: null as boolean | null,
  tokenizedPhoneNumber: null as string | null,
  /** Outlives the app: whoever closes it meanwhile is out all the same. */
  isSignoutInProgress: false,
  /** The backend no longer took the token. The landing says so, once. */
  hasSessionEnded: false,
  isDeveloper: false,
  didUserIgnoreOtaUpdate: false,
  OTAUpdatePayload: null as UpdatePackage | null,
  signUpVerifyEmailLoading: false,
};

/** Tokens count as expired this much before the backend says so. */
const EXPIRY_MARGIN_SECONDS = 120;

export const session = createStore(
  {
    ...withSetters({ ...personal, ...lasting }),
    ...guarded,
    /** Counts whoever was here since the start: what began in an earlier sessionNumber isn't for the person of this one. */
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
    /** Either way the sign-in challenge is over. */
    setIsAuthenticated(isAuthenticated: boolean) {
      this.cognitoChallengeUsername = null;
      this.cognitoSession = null;
      this.isAuthenticated = isAuthenticated;
    },
    setDobMismatchPrefillError(isMismatch: boolean, mismatchedDob: string) {
      this.dobMismatchPrefillError = isMismatch;
      // Some records tell a time too, and the day that is chosen anew is compared with this one.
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
    // The lock lives in the settings: a session without its lock would open to anyone.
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
      'isNoCheckingAccountsWithULSNot3',
      'isVarnHandleSet',
      'doshJwtToken',
      'selectedSubscription',
      'isBlockedForBiometricRegistration',
      'isMoneySent',
      'isSignoutInProgress',
    ],
  },
);

export type Session = typeof session;

/**
 * For answers: begun with the call, it tells whether whoever asked is still here. Another person may have signed in
 * meanwhile, and must get neither the first one's data nor their tokens.
 */
export function watchPerson(): () => boolean {
  const { sessionNumber } = session;
  return () => session.sessionNumber === sessionNumber;
}
