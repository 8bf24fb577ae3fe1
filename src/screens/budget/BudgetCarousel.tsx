import { CarouselKivo } from '../../components/carousel/CarouselKivo';
import { budgetCarouselList } from '../../components/carousel/slides/budget';
import { LayoutWrapper } from '../../components/layout/LayoutWrapper';
import { useCarouselSeen } from '../../domains/user/useCarouselSeen';
import { PushEvent } from '../../telemetry/PushEvent';
import { linkBank } from './linkBank';

/** The same intro in another order; it ends with a bank to link. */
export default function BudgetCarousel() {
  const markSeen = useCarouselSeen();

  function exitPage(isAtEnd: boolean, isSkipped = false) {
    PushEvent({ category: 'clicked', action: '(KA) Budget OnBoarding Intiated' }, { iterable: true });
    if (!isAtEnd || isSkipped) markSeen('budgetCarousel');
    if (isAtEnd || isSkipped) linkBank();
  }

  return (
    <LayoutWrapper background="transparent">
      <CarouselKivo
        data={budgetCarouselList}
        imageScaleFactor={0.65}
        analyticsEventName="Budget Welcome"
        onReachLastHandler={exitPage}
      />
    </LayoutWrapper>
  );
}
