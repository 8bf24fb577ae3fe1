import { SwipeDeckCard } from '../../components/carousel/SwipeDeckCard';
import { LayoutWrapper } from '../../components/layout/LayoutWrapper';
import { PageHeading } from '../../components/layout/PageHeading';
import { Stack } from '../../components/ui/Stack';
import { useEnterDrive } from '../../domains/drive/useEnterDrive';
import { useUserData } from '../../domains/user/useUserData';
import { useOpened } from '../../hooks/useOpened';
import { useServices } from '../../services/useServices';
import { clicked } from '../../telemetry/events';
import { carInsuranceCards } from './carInsuranceCards';
import { useFlowName } from './flowName';

export function CarInsurance() {
  useOpened('(KA) Opened Car Insurance Screen');
  const flowName = useFlowName();
  const { nav } = useServices();
  const { data: user } = useUserData();
  const enterDrive = useEnterDrive();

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
        {carInsuranceCards.map((card) => (
          <SwipeDeckCard
            key={card._id}
            card={card}
            onPress={() => (card.category === 'ZENDRIVE' ? enterDrive(flowName, true) : openQuotes(card))}
          />
        ))}
      </Stack>
    </LayoutWrapper>
  );
}
