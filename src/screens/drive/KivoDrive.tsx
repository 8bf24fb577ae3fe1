import { useCallback, useEffect, useMemo, useRef, useState } from 'react';
import { CustomButton } from '../../components/button/CustomButton';
import { Container } from '../../components/layout/Container';
import { LayoutWrapper } from '../../components/layout/LayoutWrapper';
import { RowList } from '../../components/list/RowList';
import type { SheetHandle } from '../../components/sheet/CustomBottomSheet';
import { LoadFailed } from '../../components/status/LoadFailed';
import { NoRecords } from '../../components/status/NoRecords';
import { Stack } from '../../components/ui/Stack';
import { useUserData } from '../../domains/user/useUserData';
import { useBackKey } from '../../hooks/useBackKey';
import type { DriveTrip } from '../../operations/driveAnswers';
import { goHome } from '../../services/goHome';
import { useServices } from '../../services/useServices';
import { clicked } from '../../telemetry/events';
import { DriveHomeHead } from './DriveHomeHead';
import { useFlowName } from './flowName';
import { KivoDriveHomeDimmer } from './KivoDriveHomeDimmer';
import { LocationServicesBottomSheet } from './LocationServicesBottomSheet';
import { OneMile } from './OneMile';
import { openHub } from './openHub';
import { pictureOf } from './pictures';
import { DeleteTripBottomSheet, NotDriverBottomSheet } from './RemovalSheets';
import { type Removal, TripCard } from './TripCard';
import { useDriveHome } from './useDriveHome';
import { useDrivePermissions } from './useDrivePermissions';

interface Row {
  trip: DriveTrip;
  /** Its place, from 0. */
  i: number;
}
const keyOf = ({ trip, i }: Row) => trip.tripId ?? String(i);

/** Who has just joined has the terms beneath, and nothing to do there any more. */
const JOINING = ['Terms of service', 'InsuranceProvider'];

const MotionMissing = ({ isAsking, onAllow }: { isAsking: boolean; onAllow: () => void }) => (
  <Stack fill center p="s6" gap="s8">
    <NoRecords
      height="auto"
      imageUri={pictureOf('banners/almostReady.png')}
      imageSize={{ width: 180, height: 180 }}
      heading="Motion permission is required"
      message="Without it we can’t tell when you drive."
    />
    <CustomButton label="Allow Permission" loading={isAsking} onPress={onAllow} />
  </Stack>
);

/** A driver's home in the programme. */
export function KivoDrive() {
  const flowName = useFlowName();
  useUserData();
  const { nav } = useServices();
  const home = useDriveHome(flowName);
  const { missing, isAsking, allow } = useDrivePermissions(home.run);
  const location = useRef<SheetHandle>(null);
  const sheets = useRef<Partial<Record<Removal, SheetHandle | null>>>({}).current;
  const [chosen, setChosen] = useState<DriveTrip>();
  const { status, isOneMile, trips } = home;

  const rows = useMemo(() => (trips ?? []).map((trip, i) => ({ trip, i })), [trips]);
  const renderRow = useCallback(({ trip, i }: Row) => {
    const ask = (removal: Removal) => {
      setChosen(trip);
      sheets[removal]?.present();
    };
    return <TripCard trip={trip} i={i} onRemove={ask} />;
  }, []);

  useEffect(() => {
    if (missing === 'location') location.current?.present();
    else location.current?.dismiss();
  }, [missing]);

  function leave() {
    if (isOneMile && flowName === 'Banner card') goHome();
    else if (isOneMile || JOINING.includes(flowName)) openHub('KivoDriveHome');
    else nav.pop();
  }
  useBackKey(() => {
    leave();
    return true;
  });

  const removalSheet = (removal: Removal) => ({
    sheet: (handle: SheetHandle | null) => {
      sheets[removal] = handle;
    },
    close: () => sheets[removal]?.close(),
    onButtonPress: () => {
      clicked(`(KA) Clicked 'Delete' on ${removal} Screen`);
      if (chosen) home.deleteTrip(chosen);
      sheets[removal]?.close();
    },
  });

  const notices = (
    <Container>
      {home.hasFailed && <LoadFailed compact onRetry={home.run} />}
      {home.isUnnoticed && (
        <LoadFailed compact message="Your drives aren’t recorded right now." onRetry={home.notice} />
      )}
    </Container>
  );

  function content() {
    if (missing === 'motion') return <MotionMissing isAsking={isAsking} onAllow={() => allow('motion')} />;
    if (!status) return home.hasFailed ? <LoadFailed onRetry={home.run} /> : <KivoDriveHomeDimmer />;
    if (isOneMile) {
      return (
        <>
          {notices}
          <OneMile />
        </>
      );
    }
    const areTripsMissing = !trips && home.haveTripsFailed;
    return (
      <RowList
        data={rows}
        keyOf={keyOf}
        usualHeight={430}
        renderRow={renderRow}
        header={
          <Stack>
            {notices}
            <DriveHomeHead status={status} trips={trips} />
          </Stack>
        }
        empty={
          areTripsMissing ? (
            <LoadFailed message="We couldn’t load your trips." onRetry={home.run} />
          ) : (
            <Stack />
          )
        }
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
      <NotDriverBottomSheet {...removalSheet('Not The Driver')} />
      <DeleteTripBottomSheet {...removalSheet('Delete Trip')} />
      <LocationServicesBottomSheet
        locationServicesRef={location}
        permissionName="ChangeLocationAccessToAlways"
        isButtonLoading={isAsking}
        onBackPress={leave}
        onButtonPress={() => {
          clicked("(KA) Clicked 'Allow Permission' on Allow Location Screen for Kivo Drive ");
          allow('location');
        }}
      />
    </LayoutWrapper>
  );
}
