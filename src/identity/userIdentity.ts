import { getDeviceInfo, getDeviceIpAddress } from '../device/getDeviceInfo';
import type { UserDetail } from '../operations/user';
import type { FundsSummary } from '../operations/walletResponses';
import { attribution } from '../platform/attribution';
import { crashCollection } from '../platform/crashCollection';
import { crashReporter } from '../platform/crashReporter';
import { appPlatform } from '../platform/device';
import { mixpanel } from '../telemetry/productAnalytics';
import { MarketingAutomationSuite } from './MarketingAutomationSuite';

type Person = Partial<UserDetail>;

const LOAN_STATUS: Record<number, string> = {
  0: 'Blocked',
  1: 'Waitlisted',
  2: 'Qualified',
  3: 'Subscribed',
};

const getUserLoanStatus = (status?: number | null) => LOAN_STATUS[status ?? -1] ?? 'Pending';

export function identifyUser(userId: string): void {
  mixpanel.client?.identify(userId);
  attribution.setCustomerUserId(userId);
}

export function updateMixPanelProp(key: string, value: unknown): void {
  mixpanel.client?.setPeople(key, value);
  mixpanel.client?.flush();
}

function setPeople(properties: Record<string, unknown>) {
  for (const [key, value] of Object.entries(properties)) mixpanel.client?.setPeople(key, value);
  mixpanel.client?.flush();
}

let resets = 0;

export async function setUserDistinctIDToMixpanel(user: Person): Promise<void> {
  const resetsBefore = resets;
  // The device id alone can sign a user in, so it must not reach analytics.
  const [userIp, { uuid, ...appInfo }] = await Promise.all([getDeviceIpAddress(), getDeviceInfo()]);
  // The user may have signed out while these were loading.
  if (resets !== resetsBefore) return;
  if (user.userId) identifyUser(user.userId);
  setPeople({
    email: user.email,
    Phone: user.phoneNumber,
    UserSub: user.userSub,
    UserId: user.userId,
    appInfo,
    userIp,
    firstName: user.firstName,
    middleName: user.middleName,
    lastName: user.lastName,
    name: `${user.firstName ?? ''} ${user.lastName ?? ''}`,
    dob: user.dob,
    userLoanStatus: getUserLoanStatus(user.userLoanStatus),
    appVersion: user.lastUsedAppVersion,
    qualifiedLoanAmount: user.qualifiedLoanAmount,
    unlockedLoanAmount: user.unlockedLoanAmount,
    subscriptionFees: user.subscriptionFees,
    userAccountStatus: user.userAccountStatus,
    kivoStatus: user.kivoStatus,
    socureStatus: user.socureStatus,
    signUpPlatformKivo: appPlatform,
  });
}

export function updateMixpanelProps(fundsSummary: FundsSummary): void {
  setPeople({
    cashBoostEligible: fundsSummary.cashboostDetails?.isCashboostAvailable,
    latestBrellaBalance: fundsSummary.brellaBalance,
    latestAvailableFunds: fundsSummary.availableFunds,
    latestTotalWalletBalance: fundsSummary.walletBalance,
    latestAccountBalance: fundsSummary.accountBalances,
  });
}

export function resetMixpanel(): void {
  resets += 1;
  if (mixpanel.client) mixpanel.client.reset();
  else mixpanel.isResetDue = true;
}

/** Without a user, the crash reporter forgets the last one. */
export const setUserSentry = (user?: { id: string; email?: string | null }): void =>
  crashReporter.setUser(user ?? null);

export function setCrashlyticsAttributes({ userId, email, phoneNumber }: Person): void {
  if (userId) crashCollection.setUserId(userId);
  if (email) crashCollection.setAttribute('email', email);
  if (phoneNumber) crashCollection.setAttribute('phoneNumber', phoneNumber);
  crashCollection.setAttribute('environment', 'production');
}

/** After a sign-out, these services would still report the last user with each start or crash. */
export function clearUserIdentity(): void {
  attribution.setCustomerUserId('');
  crashCollection.setUserId('');
  crashCollection.setAttribute('email', '');
  crashCollection.setAttribute('phoneNumber', '');
}

/**
 * Tells the crash reports and the analytics who has signed in. The start of the app and Home don't use this, because they
 * also check whether the user has signed out since, or report some of it only once.
 */
export function reportSignedInUser(user: Person): void {
  if (!user.userId) return;
  setCrashlyticsAttributes(user);
  setUserSentry({ id: user.userId, email: user.email });
  setUserDistinctIDToMixpanel(user).catch(() => undefined);
}

/** For users who left without a sign-out. Otherwise the services would count what the next user does as theirs. */
export function forgetLastUser(): void {
  setUserSentry();
  clearUserIdentity();
  MarketingAutomationSuite.signOutFromIterable();
  resetMixpanel();
}
