import { LoanStatus, ProcessFlow } from '../../constants/enums';
import type { UserDetail } from '../../operations/user';
import { isQualifiedSubscriber } from '../../stores/subscription';

const { WAITLISTED, QUALIFIED_UNSUBSCRIBED, KIVO_WAITLISTED } = LoanStatus;

export type User = Partial<UserDetail> | null | undefined;

/** The user's status with the cash advance, as far as the plans depend on it. */
export interface AdvanceStatus {
  /** Dollars. 0 if no advance is unlocked. */
  unlocked: number;
  /** The user was on the wait-list for the cash advance and can have it now. */
  isWaitListUpgrade: boolean;
  isSubscribed: boolean;
  isWaitlisted: boolean;
  /** The user qualifies for the cash advance, but can't have it yet. */
  isHeldBack: boolean;
}

export function advanceStatusOf(user: User, flow: ProcessFlow | null): AdvanceStatus {
  const status = user?.userLoanStatus;
  const isWaitListUpgrade = flow === ProcessFlow.UPGRADE_TO_BRELLA_FROM_BRELLA_WAITLIST;
  return {
    unlocked: user?.unlockedLoanAmount ?? 0,
    isWaitListUpgrade,
    isSubscribed: isQualifiedSubscriber(user),
    isWaitlisted: status === WAITLISTED,
    isHeldBack: status === KIVO_WAITLISTED || (status === QUALIFIED_UNSUBSCRIBED && !isWaitListUpgrade),
  };
}
