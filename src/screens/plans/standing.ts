import { LoanStatus, ProcessFlow } from '../../constants/enums';
import type { UserDetail } from '../../operations/shared';
import { isQualifiedSubscriber } from '../../stores/subscription';

const { WAITLISTED, QUALIFIED_UNSUBSCRIBED, KIVO_WAITLISTED } = LoanStatus;

export type User = Partial<UserDetail> | null | undefined;

/** How the person stands with the cash advance, as far as the plans depend on it. */
export interface Standing {
  /** Dollars; 0 while none are unlocked. */
  unlocked: number;
  /** Was on the wait-list for the advance, and may have it now. */
  isWaitListUpgrade: boolean;
  isSubscribed: boolean;
  isWaitlisted: boolean;
  /** Qualifies, but doesn't get it yet. */
  isHeldBack: boolean;
}

export function standingOf(user: User, flow: ProcessFlow | null): Standing {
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
