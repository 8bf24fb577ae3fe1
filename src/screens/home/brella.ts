import { LoanStatus, ProcessFlow } from '../../constants/enums';
import type { NextPage } from '../../constants/routes';
import { isUpgradePending } from '../../domains/user/isUpgradePending';
import type { UserDetail } from '../../operations/user';
import type { FundsSummary } from '../../operations/walletResponses';
import { currencyFormatted, inDollars } from '../../utils/money';

const { WAITLISTED, QUALIFIED_UNSUBSCRIBED, QUALIFIED_SUBSCRIBED, KIVO_WAITLISTED } = LoanStatus;

type User = Partial<UserDetail> | null | undefined;

interface BrellaLook {
  subtitle: string;
  actionLabel: string;
  isHighlighted?: boolean;
}

/** The texts of the cash advance's row. */
export function brellaLook(user: User, funds?: FundsSummary): BrellaLook {
  // As long as the balance or the user's status is unknown, the texts are neutral.
  if (!funds || !user) return { subtitle: 'Access cash for emergencies', actionLabel: 'View' };
  const loanStatus = user.userLoanStatus;
  const isUpgraded = isUpgradePending(user);
  const { brellaEnabled, brellaBalance = brellaEnabled ? undefined : 0 } = funds;
  const balance = brellaBalance === undefined ? 'View' : currencyFormatted(brellaBalance);
  if (brellaEnabled) {
    if (loanStatus !== QUALIFIED_SUBSCRIBED) {
      const amount = user.unlockedLoanAmount;
      const subtitle = amount ? `You are qualified for ${inDollars(amount)}!` : 'You are qualified!';
      return { subtitle, isHighlighted: true, actionLabel: 'Subscribe' };
    }
    return { subtitle: 'Access cash for emergencies', actionLabel: isUpgraded ? 'Review' : balance };
  }
  if (loanStatus === WAITLISTED || isUpgraded)
    return { subtitle: 'Review qualification', actionLabel: 'Review' };
  if (loanStatus === QUALIFIED_UNSUBSCRIBED)
    return { subtitle: 'You are on waitlist!', isHighlighted: true, actionLabel: 'Subscribe' };
  if (loanStatus === QUALIFIED_SUBSCRIBED) return { subtitle: 'You are on waitlist!', actionLabel: balance };
  return { subtitle: 'Subscribe for instant cash', actionLabel: 'Check' };
}

interface NextStep {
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

interface Progress {
  /** The user has seen the intro of the cash advance. */
  isIntroSeen: boolean;
  /** `undefined` counts as none. */
  noOfUserInstitutions?: number;
}

/** The next screen on the way to the cash advance, for users who don't have it yet. */
export function nextBrellaStep(user: User, { isIntroSeen, noOfUserInstitutions }: Progress): NextStep {
  const loanStatus = user?.userLoanStatus;
  if (isUpgradePending(user))
    return { page: qualify, flow: ProcessFlow.UPGRADE_TO_BRELLA_FROM_BRELLA_WAITLIST };
  if (loanStatus === WAITLISTED)
    return { page: user?.carouselsExplored?.cheatSheet ? qualify : cheatSheetIntro };
  if (loanStatus === KIVO_WAITLISTED)
    return { page: { path: 'Loose', screen: 'Feedbacks', params: { screen: 'WaitListState' } } };

  const flow = loanStatus === QUALIFIED_SUBSCRIBED ? ProcessFlow.BRELLA_WITH_ULS_3 : ProcessFlow.BRELLA;
  const next = noOfUserInstitutions ? qualify : linkBank;
  const skipsIntro = isIntroSeen || (next === qualify && loanStatus === QUALIFIED_UNSUBSCRIBED);
  return {
    flow,
    page: skipsIntro ? next : { path: 'PostAuth', screen: 'BrellaCarousel', params: { returnScreen: next } },
  };
}
