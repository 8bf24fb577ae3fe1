import { useEffect } from 'react';
import { SwipeDeckCard } from '../../components/carousel/SwipeDeckCard';
import { LayoutWrapper } from '../../components/layout/LayoutWrapper';
import { PageHeading } from '../../components/layout/PageHeading';
import { Stack } from '../../components/ui/Stack';
import { TouchPause } from '../../components/ui/TouchPause';
import { useEnterDrive } from '../../domains/drive/useEnterDrive';
import { useUserData } from '../../domains/user/useUserData';
import { useGraphQLLater } from '../../hooks/useGraphQL';
import { useOpened } from '../../hooks/useOpened';
import { getKivodriverStatus } from '../../operations/drive';
import { telematics } from '../../platform/telematics';
import { useServices } from '../../services/useServices';
import { clicked } from '../../telemetry/events';
import { carInsuranceCards } from './carInsuranceCards';
import { useFlowName } from './flowName';

/**
 * Whether this build can't record drives, but the user is a driver, who can still see their drives and leave the program.
 * `featuresExplored` is also set for users who have left, or who have only read the introduction. So this asks the backend.
 */
function useIsUnrecordedDriver(): boolean {
  const { data: user } = useUserData();
  const { loading, start } = useGraphQLLater(getKivodriverStatus);
  const mayDrive = !telematics.canRecord() && !!user?.featuresExplored?.zendrive;
  useEffect(() => {
    if (mayDrive) start();
  }, [mayDrive, start]);
  return mayDrive && (loading.hasFailed || !!loading.data?.getKivodriverStatus?.driverId);
}

export function CarInsurance() {
  useOpened('(KA) Opened Car Insurance Screen');
  const flowName = useFlowName();
  const { nav } = useServices();
  const { data: user } = useUserData();
  const enterDrive = useEnterDrive();
  const isUnrecordedDriver = useIsUnrecordedDriver();
  const hasDriveCard = telematics.canRecord() || isUnrecordedDriver;
  const cards = carInsuranceCards.filter(({ category }) => category !== 'ZENDRIVE' || hasDriveCard);

  function openQuotes({ title, category }: (typeof carInsuranceCards)[number]) {
    const data = { flowName, cardName: title, category };
    clicked('(KA) Clicked Kivo Drive Card on Car Insurance Screen', data, { iterable: true });
    const hasAnswered = Object.keys(user?.adUserDetails ?? {}).length > 0;
    if (hasAnswered) nav.push('Loose', { screen: 'InsuranceQuotes', params: { flowName: 'Explore' } });
    else
      nav.push('Loose', {
        screen: 'InsuranceOnboard',
        params: { isOnboardingFromExplore: true, flowName: 'Explore' },
      });
  }

  return (
    <LayoutWrapper title="Car Insurance" withSafeView withScroll>
      <PageHeading title="Car Insurance" subTitle="Personalized insurance quotes for you!" />
      <Stack align="center" gap="s4" pb="s8">
        {cards.map((card) => (
          <SwipeDeckCard
            key={card._id}
            card={card}
            onPress={() => (card.category === 'ZENDRIVE' ? enterDrive(flowName, true) : openQuotes(card))}
          />
        ))}
      </Stack>
      {/* The card of drivers appears late and moves the other one. Taps are ignored for a moment, so that nobody hits the
          wrong card. */}
      {isUnrecordedDriver && <TouchPause />}
    </LayoutWrapper>
  );
}
