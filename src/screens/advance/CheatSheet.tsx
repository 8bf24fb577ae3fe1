import { useEffect } from 'react';
import { LayoutWrapper } from '../../components/layout/LayoutWrapper';
import { PageHeading } from '../../components/layout/PageHeading';
import { Box } from '../../components/skeleton/Box';
import { LoadFailed } from '../../components/status/LoadFailed';
import { Stack } from '../../components/ui/Stack';
import { useUserData } from '../../domains/user/useUserData';
import { useGraphQL } from '../../hooks/useGraphQL';
import { useLater } from '../../hooks/useLater';
import { useOpened } from '../../hooks/useOpened';
import { useParams } from '../../hooks/useParams';
import { evalUserQualificationMutation } from '../../operations/advance';
import { goHome } from '../../services/goHome';
import { useServices } from '../../services/useServices';
import { SectionTabs } from './SectionTabs';

interface CheatSheetParams {
  /** With "none" the back button returns to the previous screen, without it to Home. */
  returnScreen: 'none';
}

declare module '../../constants/routes' {
  interface ScreenParams {
    CheatSheet: CheatSheetParams;
  }
}

const BACKGROUND = '#F5F5F5';
const withSections = { variables: { cheatSheetSections: true, force: true } };

const CheatSheetSectionDimmer = () => (
  <Stack p="s4">
    {[40, 40, 40, 200, 40].map((height, index) => (
      <Box key={index} height={height} />
    ))}
  </Stack>
);

/** Shows what the user has to improve to qualify for the cash advance. */
export default function CheatSheet() {
  const { returnScreen } = useParams<'CheatSheet'>();
  useOpened('(KA) Opened Cheat Sheet ');
  const { nav } = useServices();
  const { later } = useLater();
  // The buttons of the cards read the user's record, so it has to be current.
  useUserData();
  const { data, isLoading, reload } = useGraphQL(evalUserQualificationMutation, withSections);
  const { monthly_features_dict: metrics, err_msg: problem } = data?.evalUserQualification ?? {};

  useEffect(() => {
    if (problem?.includes('Underwriting Exception'))
      later(() => nav.push('Loose', { screen: 'Feedbacks', params: { screen: 'Error' } }));
  }, [problem]);

  function goBack() {
    if (returnScreen) nav.pop();
    else goHome();
  }

  return (
    <LayoutWrapper title="Cheat sheet" withSafeView background={BACKGROUND} onBackPress={goBack}>
      <Stack fill background={BACKGROUND}>
        <PageHeading
          title="Cheat sheet"
          subTitle="Here’s your cheat sheet to access Brella in the future. Don’t forget to keep track of your progress. Good luck!"
          background={BACKGROUND}
        />
        {metrics?.cheatSheetSections ? (
          <SectionTabs lendingMetrics={metrics} />
        ) : isLoading ? (
          <CheatSheetSectionDimmer />
        ) : (
          <LoadFailed message="Your cheat sheet didn’t load." onRetry={reload} />
        )}
      </Stack>
    </LayoutWrapper>
  );
}
