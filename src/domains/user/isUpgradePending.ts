import type { UserDetail } from '../../operations/user';

/** True if the company has moved the user to a higher plan, and the app hasn't told them yet. */
export const isUpgradePending = (user?: Partial<UserDetail> | null): boolean =>
  user?.subscriptionChangeType === 'upgrade' && !user.subscriptionChangeModalSeen;
