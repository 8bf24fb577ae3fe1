import { useRef } from 'react';
import { CustomButton } from '../../components/button/CustomButton';
import { Container } from '../../components/layout/Container';
import { PageHeading } from '../../components/layout/PageHeading';
import type { SheetHandle } from '../../components/sheet/CustomBottomSheet';
import { Stack } from '../../components/ui/Stack';
import type { DriverStatus } from '../../operations/driveResponses';
import { useServices } from '../../services/useServices';
import { clicked } from '../../telemetry/events';
import { AdUnit } from './AdUnit';
import { EligibilityProgress } from './EligibilityProgress';
import { EligibilityProgressBottomSheet } from './EligibilityProgressBottomSheet';
import { MyTrips } from './MyTrips';
import { Speedometer } from './Speedometer';

/** For example "September 5, 2023", in UTC. */
const formatDate = (date: string) =>
  new Date(date).toLocaleDateString('en-US', {
    month: 'long',
    day: 'numeric',
    year: 'numeric',
    timeZone: 'UTC',
  });

interface DriveHomeHeadProps {
  status: DriverStatus;
  trips?: readonly unknown[];
}

export function DriveHomeHead({ status: { metrics = {}, adUnit }, trips }: DriveHomeHeadProps) {
  const { nav } = useServices();
  const sheet = useRef<SheetHandle>(null);
  const { dateFirstDrive, kivodriveScore = null, kivodriveScoreType = '' } = metrics;

  function onInfoIconPressed() {
    clicked('(KA) Clicked i buttion on Kivo Drive Home Screen');
    clicked('(KA) Opened eligibility criteria bottom sheet');
    sheet.current?.present();
  }

  return (
    <Stack>
      <PageHeading
        title="Kivo Drive"
        subTitle={dateFirstDrive ? `Joined: ${formatDate(dateFirstDrive)}` : 'Not Joined'}
      />
      <Container>
        <Speedometer speedValue={kivodriveScore} scoreType={kivodriveScoreType} />
        <CustomButton
          label="View score details"
          my="s6"
          onPress={() => {
            clicked("(KA) Clicked 'View Score Details' on Kivo Drive Home Screen");
            nav.push('PostAuth', { screen: 'KivoDriveScoreFactors', params: { scoreDetails: metrics } });
          }}
        />
        {!!adUnit && Object.keys(adUnit).length > 0 && <AdUnit adUnit={adUnit} />}
        <EligibilityProgress
          progressPercentage={metrics.progressPercentage}
          onInfoIconPressed={onInfoIconPressed}
        />
        <Stack my="s4">
          <MyTrips {...metrics} newTrips={trips} />
        </Stack>
      </Container>
      <EligibilityProgressBottomSheet
        eligibilityProgressBottomSheetRef={sheet}
        onButtonPress={() => {
          clicked('(KA) Clicked Got It on eligibility criteria bottom sheet');
          sheet.current?.dismiss();
        }}
      />
    </Stack>
  );
}
