import { useCallback, useEffect, useMemo, useRef, useState } from 'react';
import { dataOf } from '../../api/dataOf';
import { noticeDrives } from '../../domains/drive/noticeDrives';
import { useGraphQLFetch } from '../../hooks/useGraphQLFetch';
import { useLoad } from '../../hooks/useLoad';
import { getKivodriverStatus, getKivodriverTrips } from '../../operations/drive';
import type { DriverStatus, DriveTrip } from '../../operations/driveAnswers';
import { telematics } from '../../platform/telematics';
import { opened, submitted } from '../../telemetry/events';
import { withoutNulls } from '../../utils/records';
import { reportDrives } from './driveHomeEvents';
import { useTripRemoval } from './useTripRemoval';

const NONE: readonly DriveTrip[] = [];
const LISTED = { input: { limit: 50 } };

/** Of somebody who is no driver nothing is known. A distance of null is none yet. */
const readStatus = (status: DriverStatus | null | undefined): DriverStatus => {
  const known = withoutNulls(status) ?? {};
  return status?.metrics?.distanceMiles === null
    ? { ...known, metrics: { ...known.metrics, distanceMiles: 0 } }
    : known;
};

/** No score comes of less. A distance that is missing says nothing. */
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

/** What the drive home shows: the driver's standing and trips. `run` brings both, and lets the phone notice drives. */
export function useDriveHome(flowName: string) {
  const fetch = useGraphQLFetch();
  const latest = useRef<{ status?: DriverStatus; trips?: readonly DriveTrip[] }>({}).current;
  const [isUnnoticed, setIsUnnoticed] = useState(false);

  const status = useLoad(
    useCallback(async () => {
      const answer = await fetch(getKivodriverStatus);
      const data = dataOf(answer);
      latest.status = data ? readStatus(data.getKivodriverStatus) : undefined;
      return answer;
    }, [fetch]),
  ).loading;
  const trips = useLoad(
    useCallback(async () => {
      const answer = await fetch(getKivodriverTrips, { variables: LISTED });
      const data = dataOf(answer);
      latest.trips = data ? (data.getKivodriverTrips?.trips ?? []) : undefined;
      return answer;
    }, [fetch]),
  ).loading;

  async function notice() {
    const { driverId } = latest.status ?? status.data?.getKivodriverStatus ?? {};
    if (!driverId) return;
    const isNoticed = await noticeDrives(driverId);
    setIsUnnoticed(!isNoticed);
    if (isNoticed) reportDrives();
  }

  async function run() {
    const hasStatus = await status.reload();
    if (hasStatus && latest.status) {
      reportStatus(latest.status, flowName);
      void notice();
    }
    await trips.reload();
  }

  // Whoever has just arrived sees what the drive did to their score.
  const renew = useRef(run);
  renew.current = run;
  useEffect(() => telematics.onEvent(({ kind }) => kind === 'on-drive-analyzed' && renew.current()), []);

  const shown = useMemo(() => status.data && readStatus(status.data.getKivodriverStatus), [status.data]);
  const removal = useTripRemoval({
    fetch,
    trips: trips.data && (trips.data.getKivodriverTrips?.trips ?? NONE),
    reloadTrips: async () => ((await trips.reload()) ? latest.trips : undefined),
    onRemoved: status.reload,
  });

  return {
    status: shown,
    isOneMile: !!shown && isBeforeFirstMile(shown),
    /** The last try brought nothing: what had come before stays. */
    hasFailed: status.hasFailed,
    haveTripsFailed: trips.hasFailed,
    /** Drives are not recorded. */
    isUnnoticed,
    run,
    notice,
    ...removal,
  };
}
