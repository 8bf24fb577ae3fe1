import { CarouselKivo } from '../../components/carousel/CarouselKivo';
import { brellaCarousel } from '../../components/carousel/slides/cashAdvance';
import { LayoutWrapper } from '../../components/layout/LayoutWrapper';
import { LoanStatus, ProcessFlow } from '../../constants/enums';
import type { ScreenOf } from '../../constants/routes';
import { isExplored } from '../../domains/user/isExplored';
import { useCarouselSeen } from '../../domains/user/useCarouselSeen';
import { useUserData } from '../../domains/user/useUserData';
import { useLater } from '../../hooks/useLater';
import { useParams } from '../../hooks/useParams';
import { services } from '../../services/services';
import { stores } from '../../stores/stores';

interface BrellaCarouselParams {
  /** Where the caller wants the person to go on. */
  returnScreen: { path: 'PostAuth'; screen: ScreenOf<'PostAuth'>; params?: object };
}

/** Of several quick presses the last one counts, this much later. */
const SETTLED_MS = 1000;

/** The next step to the cash advance. True when it ends the intro for good: that isn't noted on the phone then. */
function leadOn(returnScreen?: BrellaCarouselParams['returnScreen']): boolean {
  const { nav } = services;
  const { checkingAccountsLinked, userLoanStatus } = stores.user.detail ?? {};
  if (returnScreen) {
    const { path, screen, params } = returnScreen;
    nav.push(path, { screen, params });
    return true;
  }
  if (checkingAccountsLinked === 0) {
    nav.push('PostAuth', { screen: 'LinkBankAccount', params: { flow: ProcessFlow.BRELLA } });
    return false;
  }
  if (userLoanStatus === LoanStatus.WAITLISTED)
    nav.push('PostAuth', { screen: isExplored('cheatSheet') ? 'CheatSheet' : 'CheatSheetCarousel' });
  else if (userLoanStatus === LoanStatus.QUALIFIED_UNSUBSCRIBED)
    nav.push('PostAuth', { screen: 'ChoosePlan' });
  else if (userLoanStatus === LoanStatus.KIVO_WAITLISTED)
    nav.push('Loose', { screen: 'Feedbacks', params: { screen: 'WaitListState' } });
  else return false;
  return true;
}

/** What the cash advance is, before its first use. */
export default function BrellaCarousel() {
  const { returnScreen } = useParams<BrellaCarouselParams>();
  useUserData();
  const { later } = useLater();
  const markSeen = useCarouselSeen();

  function exitPage(isAtEnd: boolean, isSkipped = false) {
    if (!isAtEnd || isSkipped) markSeen('brella');
    if ((isAtEnd || isSkipped) && leadOn(returnScreen)) return;
    stores.preference.addLocalFeatureExplored('brella');
  }

  return (
    <LayoutWrapper background="transparent">
      <CarouselKivo
        data={brellaCarousel}
        brellaScreen
        imageScaleFactor={1}
        analyticsEventName="Onboarding Brella"
        onReachLastHandler={(isAtEnd, isSkipped) => later(() => exitPage(isAtEnd, isSkipped), SETTLED_MS)}
      />
    </LayoutWrapper>
  );
}
