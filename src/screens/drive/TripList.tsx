import { type ReactElement, useCallback, useMemo, useRef, useState } from 'react';
import { Container } from '../../components/layout/Container';
import { RowList } from '../../components/list/RowList';
import type { SheetHandle } from '../../components/sheet/CustomBottomSheet';
import { Box } from '../../components/skeleton/Box';
import { LoadFailed } from '../../components/status/LoadFailed';
import { Stack } from '../../components/ui/Stack';
import type { DriveTrip } from '../../operations/driveResponses';
import { clicked } from '../../telemetry/events';
import { DeleteTripBottomSheet, NotDriverBottomSheet } from './RemovalSheets';
import { type Removal, TripCard } from './TripCard';

/** An estimate: most cards have this height. */
const CARD_HEIGHT = 430;

interface Row {
  trip: DriveTrip;
  /** The index in the list of trips. */
  i: number;
}
const keyOf = ({ trip, i }: Row) => trip.tripId ?? String(i);

interface TripListProps {
  /** `undefined` until they have loaded. */
  trips?: readonly DriveTrip[];
  hasFailed: boolean;
  onRetry: () => unknown;
  onDelete: (trip: DriveTrip) => unknown;
  header: ReactElement;
}

export function TripList({ trips, hasFailed, onRetry, onDelete, header }: TripListProps) {
  const sheets = useRef<Partial<Record<Removal, SheetHandle | null>>>({}).current;
  const [chosen, setChosen] = useState<DriveTrip>();

  const rows = useMemo(() => (trips ?? []).map((trip, i) => ({ trip, i })), [trips]);
  const renderRow = useCallback(({ trip, i }: Row) => {
    const ask = (removal: Removal) => {
      setChosen(trip);
      sheets[removal]?.present();
    };
    return <TripCard trip={trip} i={i} onRemove={ask} />;
  }, []);

  const sheetProps = (removal: Removal) => ({
    sheet: (handle: SheetHandle | null) => {
      sheets[removal] = handle;
    },
    close: () => sheets[removal]?.dismiss(),
    onButtonPress: () => {
      clicked(`(KA) Clicked 'Delete' on ${removal} Screen`);
      if (chosen) onDelete(chosen);
      sheets[removal]?.dismiss();
    },
  });

  function empty() {
    if (trips) return <Stack />;
    if (hasFailed) return <LoadFailed message="We couldn’t load your trips." onRetry={onRetry} />;
    return (
      <Container>
        <Box height={CARD_HEIGHT} />
      </Container>
    );
  }

  return (
    <>
      <RowList
        data={rows}
        keyOf={keyOf}
        usualHeight={CARD_HEIGHT}
        renderRow={renderRow}
        header={header}
        empty={empty()}
      />
      <NotDriverBottomSheet {...sheetProps('Not The Driver')} />
      <DeleteTripBottomSheet {...sheetProps('Delete Trip')} />
    </>
  );
}
