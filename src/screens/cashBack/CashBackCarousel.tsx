import { useEffect } from 'react';
import { cashBackCarousel } from '../../components/carousel/slides/rewards';
import { useDosh } from '../../domains/rewards/useDosh';
import { FeatureIntro } from '../../domains/user/FeatureIntro';
import { openRewards } from '../../platform/rewardsView';
import { goHome } from '../../services/goHome';
import { stores } from '../../stores/stores';

/** Introduces cash back before the partner's view opens for the first time. */
export default function CashBackCarousel() {
  const { doshJWTToken } = useDosh();
  useEffect(() => stores.session.setDoshJwtToken(doshJWTToken), [doshJWTToken]);
  return (
    <FeatureIntro
      name="cashback"
      data={cashBackCarousel}
      analyticsEventName="Cashback Welcome"
      onDone={() => {
        goHome();
        // The partner's view also opens if no token could be loaded.
        openRewards(doshJWTToken);
      }}
    />
  );
}
