import { cashBoostCarousel } from '../../components/carousel/slides/rewards';
import { FeatureIntro } from '../../domains/user/FeatureIntro';
import { useOpened } from '../../hooks/useOpened';
import { openOverHome } from '../../services/goHome';

/** Introduces boosts before the first visit. */
export function CashBoostCarousel() {
  useOpened('(KA) Opened Kivo Boost Onboarding Screens', { carouselNumber: 1 });
  return (
    <FeatureIntro
      name="cashboost"
      data={cashBoostCarousel}
      cashBoostScreen
      analyticsEventName="Kivo Boost Welcome"
      onDone={() => openOverHome('CashBoostHome')}
    />
  );
}
