import { useEffect, useRef } from 'react';
import { Container } from '../../components/layout/Container';
import { LayoutWrapper } from '../../components/layout/LayoutWrapper';
import { PageHeading } from '../../components/layout/PageHeading';
import type { SheetHandle } from '../../components/sheet/CustomBottomSheet';
import { LoadFailed } from '../../components/status/LoadFailed';
import { NoRecords } from '../../components/status/NoRecords';
import { Stack } from '../../components/ui/Stack';
import { Text } from '../../components/ui/Text';
import { DRIVE_UNAVAILABLE } from '../../domains/drive/refuseJoining';
import { useUserData } from '../../domains/user/useUserData';
import { useBackKey } from '../../hooks/useBackKey';
import { telematics } from '../../platform/telematics';
import { goHome } from '../../services/goHome';
import { useServices } from '../../services/useServices';
import { clicked } from '../../telemetry/events';
import { DriveHomeHead } from './DriveHomeHead';
import { useFlowName } from './flowName';
import { KivoDriveHomeDimmer } from './KivoDriveHomeDimmer';
import { LocationServicesBottomSheet } from './LocationServicesBottomSheet';
import { MotionMissing } from './MotionMissing';
import { OneMile } from './OneMile';
import { openHub } from './openHub';
import { TripList } from './TripList';
import { useDriveHome } from './useDriveHome';
import { useDrivePermissions } from './useDrivePermissions';

/**
 * The values of `flowName` right after joining. "Back" then skips the screens for joining, which are still below this
 * one.
 */
const JOINING_FLOWS = ['Terms of service', 'InsuranceProvider'];

const NOT_RECORDING = 'Your drives aren’t recorded right now.';

export function KivoDrive() {
  const flowName = useFlowName();
  useUserData();
  const { nav } = useServices();
  const home = useDriveHome(flowName);
  const { missing, isRequesting, allow } = useDrivePermissions(home.run);
  const location = useRef<SheetHandle>(null);
  const { status, trips, run } = home;
  const canRecord = telematics.canRecord();
  // Links open this screen for anybody, but without recorded drives nobody can become a driver.
  const isUnavailable = !!status && !status.driverId && !canRecord;
  const isOneMile = home.isOneMile && !isUnavailable;

  useEffect(() => {
    if (missing === 'location') location.current?.present();
    else location.current?.dismiss();
  }, [missing]);

  function leave() {
    if (isOneMile && flowName === 'Banner card') goHome();
    else if (isOneMile || JOINING_FLOWS.includes(flowName)) openHub('KivoDriveHome');
    else nav.pop();
  }
  useBackKey(() => {
    leave();
    return true;
  });

  const notices = (
    <Container>
      {home.hasFailed && <LoadFailed compact onRetry={run} />}
      {home.isNotRecording &&
        (canRecord ? (
          <LoadFailed compact message={NOT_RECORDING} onRetry={home.startRecording} />
        ) : (
          <Text role="alert" preset="small" color="secondary" py="s3">
            {NOT_RECORDING}
          </Text>
        ))}
    </Container>
  );

  function content() {
    if (missing === 'motion')
      return <MotionMissing isRequesting={isRequesting} onAllow={() => allow('motion')} />;
    if (!status && !home.hasFailed) return <KivoDriveHomeDimmer />;
    if (!status) {
      return (
        <>
          <PageHeading title="Kivo Drive" />
          <LoadFailed onRetry={run} />
        </>
      );
    }
    if (isUnavailable) {
      return (
        <>
          <PageHeading title="Kivo Drive" />
          <NoRecords message={DRIVE_UNAVAILABLE} />
        </>
      );
    }
    if (isOneMile) {
      return (
        <>
          {notices}
          <OneMile />
        </>
      );
    }
    const header = (
      <Stack>
        {notices}
        <DriveHomeHead status={status} trips={trips} />
      </Stack>
    );
    return (
      <TripList
        trips={trips}
        hasFailed={home.haveTripsFailed}
        onRetry={run}
        onDelete={home.deleteTrip}
        header={header}
      />
    );
  }

  return (
    <LayoutWrapper
      title="Kivo Drive"
      withSafeView
      background={isOneMile ? '#F4D7E3' : 'white'}
      onBackPress={leave}
    >
      {content()}
      <LocationServicesBottomSheet
        locationServicesRef={location}
        permissionName="ChangeLocationAccessToAlways"
        isButtonLoading={isRequesting}
        onBackPress={leave}
        onButtonPress={() => {
          clicked("(KA) Clicked 'Allow Permission' on Allow Location Screen for Kivo Drive ");
          allow('location');
        }}
      />
    </LayoutWrapper>
  );
}
