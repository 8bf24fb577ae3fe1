import { observer } from 'mobx-react-lite';
import { useEffect, useState } from 'react';
import { LottieAnimation } from '../../components/animation/LottieAnimation';
import { CustomActivityIndicator } from '../../components/button/CustomActivityIndicator';
import { DOTS_BOTTOM } from '../../components/carousel/slideLayout';
import { pfmCarousel } from '../../components/carousel/slides/budget';
import { Stack } from '../../components/ui/Stack';
import { useGetUserInstitutions } from '../../domains/banks/useGetUserInstitutions';
import { gotoPfm } from '../../domains/budget/openBudget';
import { FeatureIntro } from '../../domains/user/FeatureIntro';
import { useUserData } from '../../domains/user/useUserData';
import { useLater } from '../../hooks/useLater';
import { useServices } from '../../services/useServices';
import { useStores } from '../../stores/useStores';
import { report } from '../../telemetry/events';

const reportTap = () => report('clicked', '(KA) Clicked Continue Monitor Credit Welcome Screens');

/** Introduces the budget before its first use. */
export default observer(function PFMCarousel() {
  const { nav } = useServices();
  const { global } = useStores();
  const { data: user } = useUserData();
  const { noOfUserInstitutions, isLoading } = useGetUserInstitutions();
  const { later } = useLater();
  const [isLeaving, setIsLeaving] = useState(false);

  // The set-up usually follows, so its code loads while the user reads the slides.
  useEffect(() => void import('./PFMOnboarding').catch(() => undefined), []);

  // Only users without a bank have to link one next, so the next screen is known when the banks have loaded.
  useEffect(() => {
    if (!isLeaving || isLoading) return;
    later(() => {
      nav.push('App');
      gotoPfm({ nav, user, global, noOfUserInstitutions });
    });
  }, [isLeaving, isLoading]);

  return (
    <>
      {/* Loads the first animation of the set-up, which would stutter at its start otherwise. */}
      <Stack aria-hidden size={0} style={{ overflow: 'hidden' }}>
        <LottieAnimation name="pfm-ob1.json" width={0} height={0} loop={false} />
      </Stack>
      <FeatureIntro
        name="pfm"
        data={pfmCarousel}
        pfmScreen
        background="white"
        analyticsEventName="Budget Welcome"
        onPress={reportTap}
        onDone={() => setIsLeaving(true)}
      />
      {/* Covers the buttons while the banks load. The user can only go back. */}
      {isLeaving && isLoading && (
        <Stack pin="bottom" center height={DOTS_BOTTOM} background="white">
          <CustomActivityIndicator size={48} />
        </Stack>
      )}
    </>
  );
});
