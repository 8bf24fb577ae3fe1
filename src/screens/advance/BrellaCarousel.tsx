import { brellaCarousel } from '../../components/carousel/slides/cashAdvance';
import { LoanStatus, ProcessFlow } from '../../constants/enums';
import type { NextPage } from '../../constants/routes';
import { FeatureIntro } from '../../domains/user/FeatureIntro';
import { isExplored } from '../../domains/user/isExplored';
import { useUserData } from '../../domains/user/useUserData';
import { useParams } from '../../hooks/useParams';
import { services } from '../../services/services';
import { stores } from '../../stores/stores';

interface BrellaCarouselParams {
  /** The screen that opens after the intro. */
  returnScreen: NextPage;
}

declare module '../../constants/routes' {
  interface ScreenParams {
    BrellaCarousel: BrellaCarouselParams;
  }
}

/** When the user presses quickly several times, only the last press counts, after this delay. */
const SETTLED_MS = 1000;

/** Opens the next step to the cash advance. Returns "unnoted" if the phone shouldn't remember the intro as seen. */
function openNextStep(returnScreen?: BrellaCarouselParams['returnScreen']): unknown {
  const { nav } = services;
  const { checkingAccountsLinked, userLoanStatus } = stores.user.detail ?? {};
  if (returnScreen) {
    const { path, ...page } = returnScreen;
    nav.push(path, page);
    return 'unnoted';
  }
  if (checkingAccountsLinked === 0)
    return nav.push('PostAuth', { screen: 'LinkBankAccount', params: { flow: ProcessFlow.BRELLA } });
  if (userLoanStatus === LoanStatus.WAITLISTED)
    nav.push('PostAuth', { screen: isExplored('cheatSheet') ? 'CheatSheet' : 'CheatSheetCarousel' });
  else if (userLoanStatus === LoanStatus.QUALIFIED_UNSUBSCRIBED)
    nav.push('PostAuth', { screen: 'ChoosePlan' });
  else if (userLoanStatus === LoanStatus.KIVO_WAITLISTED)
    nav.push('Loose', { screen: 'Feedbacks', params: { screen: 'WaitListState' } });
  else return undefined;
  return 'unnoted';
}

/** Introduces the cash advance before its first use. */
export default function BrellaCarousel() {
  const { returnScreen } = useParams<'BrellaCarousel'>();
  useUserData();
  return (
    <FeatureIntro
      name="brella"
      data={brellaCarousel}
      brellaScreen
      analyticsEventName="Onboarding Brella"
      settleMs={SETTLED_MS}
      onDone={() => openNextStep(returnScreen)}
    />
  );
}
