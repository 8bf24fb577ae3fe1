import { useMemo, useRef, useState } from 'react';
import { dataOf } from '../../api/dataOf';
import { isUnknown } from '../../api/graphQLFetcher';
import { showToast } from '../../components/toast/showToast';
import type { GraphQLFetch } from '../../hooks/useGraphQLFetch';
import { deleteKivodriverTrip } from '../../operations/drive';
import type { DriveTrip } from '../../operations/driveResponses';
import { problemIn } from '../../services/problemIn';
import { clicked } from '../../telemetry/events';

interface Source {
  fetch: GraphQLFetch;
  trips: readonly DriveTrip[] | undefined;
  /** Resolves with `undefined` if the request fails. */
  reloadTrips: () => Promise<readonly DriveTrip[] | undefined>;
  onRemoved: () => unknown;
}

/** Deletes trips, which then no longer count for the score, and hides them in the list. */
export function useTripRemoval({ fetch, trips, reloadTrips, onRemoved }: Source) {
  const [removed, setRemoved] = useState<readonly string[]>([]);
  const pendingIds = useRef(new Set<string>());

  function removeTrip(tripId: string) {
    setRemoved((before) => [...before, tripId]);
    clicked('(KA) Deleted Trip on Kivo Drive Home Screen');
    onRemoved();
  }

  async function remove(tripId: string) {
    const response = await fetch(deleteKivodriverTrip, { variables: { input: { tripId } } });
    const outcome = dataOf(response)?.deleteKivodriverTrip;
    if (outcome?.status) return removeTrip(tripId);
    if (isUnknown(response)) {
      const left = await reloadTrips();
      if (left && !left.some((trip) => trip.tripId === tripId)) return removeTrip(tripId);
    }
    const message = problemIn(response) ?? 'Trips can only be deleted within 7 days of completion.';
    showToast({ type: 'error', message });
  }

  const left = useMemo(
    () =>
      removed.length
        ? trips?.filter(({ tripId }) => tripId !== undefined && !removed.includes(tripId))
        : trips,
    [removed, trips],
  );

  return {
    trips: left,
    async deleteTrip({ tripId = '' }: DriveTrip) {
      if (pendingIds.current.has(tripId)) return;
      pendingIds.current.add(tripId);
      await remove(tripId);
      pendingIds.current.delete(tripId);
    },
  };
}
