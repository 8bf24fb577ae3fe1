import { LoanStatus, ProcessFlow } from '../../constants/enums';
import type { NextPage } from '../../constants/routes';
import { isUpgradePending } from '../../domains/user/isUpgradePending';
import type { FundsSummary } from '../../operations/moneyAnswers';
import type { UserDetail } from '../../operations/shared';
import { currencyFormatted, inDollars } from '../../utils/money';

const { WAITLISTED, QUALIFIED_UNSUBSCRIBED, QUALIFIED_SUBSCRIBED, KIVO_WAITLISTED } = LoanStatus;

type User = Partial<UserDetail> | null | undefined;

interface BrellaLook {
  subtitle: string;
  actionLabel: string;
  isHighlighted?: boolean;
}

/** Where the person stands with the cash advance, in the words of its row. */
export function brellaLook(user: User, funds?: FundsSummary): BrellaLook {
  // Nothing is said of a balance or a standing that isn't known.
  if (!funds || !user) return { subtitle: 'Access cash for emergencies', actionLabel: 'View' };
  const standing = user.userLoanStatus;
  const isUpgraded = isUpgradePending(user);
  const { brellaEnabled, brellaBalance = brellaEnabled ? undefined : 0 } = funds;
  const balance = brellaBalance === undefined ? 'View' : currencyFormatted(brellaBalance);
  if (brellaEnabled) {
    if (standing !== QUALIFIED_SUBSCRIBED) {
      const amount = user.unlockedLoanAmount;
      const subtitle = amount ? `You are qualified for ${inDollars(amount)}!` : 'You are qualified!';
      return { subtitle, isHighlighted: true, actionLabel: 'Subscribe' };
    }
    return { subtitle: 'Access cash for emergencies', actionLabel: isUpgraded ? 'Review' : balance };
  }
  if (standing === WAITLISTED || isUpgraded)
    return { subtitle: 'Review qualification', actionLabel: 'Review' };
  if (standing === QUALIFIED_UNSUBSCRIBED)
    return { subtitle: 'You are on waitlist!', isHighlighted: true, actionLabel: 'Subscribe' };
  if (standing === QUALIFIED_SUBSCRIBED) return { subtitle: 'You are on waitlist!', actionLabel: balance };
  return { subtitle: 'Subscribe for instant cash', actionLabel: 'Check' };
}

interface Road {
  page: NextPage;
  flow?: ProcessFlow;
}

const qualify: NextPage = { path: 'PostAuth', screen: 'PuttingTogether', params: { flow: 'Home' } };
const linkBank: NextPage = {
  path: 'PostAuth',
  screen: 'LinkBankAccount',
  params: { flow: ProcessFlow.BRELLA },
};
const cheatSheetIntro: NextPage = { path: 'PostAuth', screen: 'CheatSheetCarousel' };

interface Seen {
  /** The intro of the cash advance. */
  isIntroSeen: boolean;
  /** Not known yet counts as none. */
  noOfUserInstitutions?: number;
}

/** The road to the cash advance, for somebody who has none yet. */
export function brellaRoad(user: User, { isIntroSeen, noOfUserInstitutions }: Seen): Road {
  const standing = user?.userLoanStatus;
  if (isUpgradePending(user))
    return { page: qualify, flow: ProcessFlow.UPGRADE_TO_BRELLA_FROM_BRELLA_WAITLIST };
  if (standing === WAITLISTED)
    return { page: user?.carouselsExplored?.cheatSheet ? qualify : cheatSheetIntro };
  if (standing === KIVO_WAITLISTED)
    return { page: { path: 'Loose', screen: 'Feedbacks', params: { screen: 'WaitListState' } } };

  const flow = standing === QUALIFIED_SUBSCRIBED ? ProcessFlow.BRELLA_WITH_ULS_3 : ProcessFlow.BRELLA;
  const next = noOfUserInstitutions ? qualify : linkBank;
  const skipsIntro = isIntroSeen || (next === qualify && standing === QUALIFIED_UNSUBSCRIBED);
  return {
    flow,
    page: skipsIntro ? next : { path: 'PostAuth', screen: 'BrellaCarousel', params: { returnScreen: next } },
  };
}
