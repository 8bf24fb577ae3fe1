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

const tell = () => report('clicked', '(KA) Clicked Continue Monitor Credit Welcome Screens');

/** What the budget is good for, before its first use. */
export default observer(function PFMCarousel() {
  const { nav } = useServices();
  const { global } = useStores();
  const { data: user } = useUserData();
  const { noOfUserInstitutions, isLoading } = useGetUserInstitutions();
  const { later } = useLater();
  const [isLeaving, setIsLeaving] = useState(false);

  // The set-up likely follows: its file comes while the slides are read.
  useEffect(() => void import('./PFMOnboarding').catch(() => undefined), []);

  // Whoever has a bank must not be sent to link another: the way on is known once the banks are.
  useEffect(() => {
    if (!isLeaving || isLoading) return;
    later(() => {
      nav.push('App');
      gotoPfm({ nav, user, global, noOfUserInstitutions });
    });
  }, [isLeaving, isLoading]);

  return (
    <>
      {/* The set-up begins with this one: a player that has built it before starts it without a halt. */}
      <Stack aria-hidden size={0} style={{ overflow: 'hidden' }}>
        <LottieAnimation name="pfm-ob1.json" width={0} height={0} loop={false} />
      </Stack>
      <FeatureIntro
        name="pfm"
        data={pfmCarousel}
        pfmScreen
        background="white"
        analyticsEventName="Budget Welcome"
        onPress={tell}
        onDone={() => setIsLeaving(true)}
      />
      {/* In place of the buttons: only the way back is left. */}
      {isLeaving && isLoading && (
        <Stack pin="bottom" center height={DOTS_BOTTOM} background="white">
          <CustomActivityIndicator size={48} />
        </Stack>
      )}
    </>
  );
});
