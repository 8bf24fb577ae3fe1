import { CarouselKivo } from '../../components/carousel/CarouselKivo';
import { cheatSheetCarousel } from '../../components/carousel/slides/cashAdvance';
import { LayoutWrapper } from '../../components/layout/LayoutWrapper';
import { useCarouselSeen } from '../../domains/user/useCarouselSeen';
import { goHome } from '../../services/goHome';
import { useServices } from '../../services/useServices';
import { useStores } from '../../stores/useStores';

/** What the cheat sheet is for, before its first use. */
export default function CheatSheetCarousel() {
  const { nav } = useServices();
  const { preference } = useStores();
  const markSeen = useCarouselSeen();

  function exitPage(isAtEnd: boolean, isSkipped = false) {
    if (!isAtEnd || isSkipped) markSeen('cheatSheet');
    preference.addLocalFeatureExplored('cheatSheet');
    if (!isAtEnd && !isSkipped) return;
    goHome();
    nav.push('PostAuth', { screen: 'CheatSheet' });
  }

  return (
    <LayoutWrapper background="transparent">
      <CarouselKivo
        data={cheatSheetCarousel}
        imageScaleFactor={1}
        analyticsEventName="cheat sheet explainer"
        onReachLastHandler={exitPage}
      />
    </LayoutWrapper>
  );
}
