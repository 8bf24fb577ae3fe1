import type { UserDetail } from '../../operations/shared';

/** We have moved the person to a higher plan, and they haven't seen that yet. */
export const isUpgradePending = (user?: Partial<UserDetail> | null): boolean =>
  user?.subscriptionChangeType === 'upgrade' && !user.subscriptionChangeModalSeen;
