import { useCallback, useEffect, useMemo, useRef, useState } from 'react';
import { dataOf } from '../../api/dataOf';
import { recordDrives } from '../../domains/drive/recordDrives';
import { useGraphQLFetch } from '../../hooks/useGraphQLFetch';
import { useLoad } from '../../hooks/useLoad';
import { getKivodriverStatus, getKivodriverTrips } from '../../operations/drive';
import type { DriverStatus, DriveTrip } from '../../operations/driveResponses';
import { telematics } from '../../platform/telematics';
import { opened, submitted } from '../../telemetry/events';
import { withoutNulls } from '../../utils/records';
import { reportDrives } from './driveHomeEvents';
import { useTripRemoval } from './useTripRemoval';

const NO_TRIPS: readonly DriveTrip[] = [];
const TRIPS_VARIABLES = { input: { limit: 50 } };

/** The status of a user who isn't a driver is empty. A distance of `null` means that they haven't driven yet. */
const readStatus = (status: DriverStatus | null | undefined): DriverStatus => {
  const fields = withoutNulls(status) ?? {};
  return status?.metrics?.distanceMiles === null
    ? { ...fields, metrics: { ...fields.metrics, distanceMiles: 0 } }
    : fields;
};

/** A score needs at least one mile. An unknown distance doesn't count as less. */
const isBeforeFirstMile = ({ driverId, metrics }: DriverStatus): boolean =>
  !driverId || (metrics?.distanceMiles !== undefined && (metrics.distanceMiles ?? 0) < 1);

function reportStatus(status: DriverStatus, flowName: string) {
  const { driverId, metrics, adUnit } = status;
  const score = {
    drivingScore: metrics?.kivodriveScore,
    drivingScoreStatus: metrics?.kivodriveScoreType,
    eligibility: metrics?.progressPercentage,
    totalTrips: metrics?.tripsCount,
  };
  if (metrics?.distanceMiles !== undefined && (metrics.distanceMiles ?? 0) < 1) {
    opened('(KA) Opened Drive For 1 Mile Screen For Kivo Drive', { flowName }, { iterable: true });
    const action = '(KA) Kivo Drive Trip Analyzed';
    const additionalData = {
      driverId,
      ...score,
      totalDistance: metrics.distanceMiles,
      offerAvailable: metrics.offerAvailable,
    };
    submitted(action, additionalData, { iterable: true });
  } else if (driverId) {
    const data = {
      ...score,
      totalMiles: metrics?.distanceMiles,
      totalDays: metrics?.uniqueDrivingDays,
      insuranceOfferStatus: adUnit,
      insuranceProvider: adUnit?.adUnit?.insurerName,
    };
    opened('(KA) Opened Kivo Drive Home Screen', data, { iterable: true });
  }
}

/** The driver's status and trips. `run` loads both and starts the recording of drives. */
export function useDriveHome(flowName: string) {
  const fetch = useGraphQLFetch();
  const latest = useRef<{ status?: DriverStatus; trips?: readonly DriveTrip[] }>({}).current;
  const [isNotRecording, setIsNotRecording] = useState(false);

  const status = useLoad(
    useCallback(async () => {
      const response = await fetch(getKivodriverStatus);
      const data = dataOf(response);
      latest.status = data ? readStatus(data.getKivodriverStatus) : undefined;
      return response;
    }, [fetch]),
  ).loading;
  const trips = useLoad(
    useCallback(async () => {
      const response = await fetch(getKivodriverTrips, { variables: TRIPS_VARIABLES });
      const data = dataOf(response);
      latest.trips = data ? (data.getKivodriverTrips?.trips ?? []) : undefined;
      return response;
    }, [fetch]),
  ).loading;

  async function startRecording() {
    const { driverId } = latest.status ?? status.data?.getKivodriverStatus ?? {};
    if (!driverId) return;
    const isRecording = await recordDrives(driverId);
    setIsNotRecording(!isRecording);
    if (isRecording) reportDrives();
  }

  async function run() {
    const hasStatus = await status.reload();
    if (hasStatus && latest.status) {
      reportStatus(latest.status, flowName);
      void startRecording();
    }
    await trips.reload();
  }

  // Reloads after each drive that has been analysed, because the drive changes the score.
  const latestRun = useRef(run);
  latestRun.current = run;
  useEffect(() => telematics.onEvent(({ kind }) => kind === 'on-drive-analyzed' && latestRun.current()), []);

  const shown = useMemo(() => status.data && readStatus(status.data.getKivodriverStatus), [status.data]);
  const removal = useTripRemoval({
    fetch,
    trips: trips.data && (trips.data.getKivodriverTrips?.trips ?? NO_TRIPS),
    reloadTrips: async () => ((await trips.reload()) ? latest.trips : undefined),
    onRemoved: status.reload,
  });

  return {
    status: shown,
    isOneMile: !!shown && isBeforeFirstMile(shown),
    /** The last request failed. Data that was loaded earlier is still shown. */
    hasFailed: status.hasFailed,
    haveTripsFailed: trips.hasFailed,
    isNotRecording,
    run,
    startRecording,
    ...removal,
  };
}
