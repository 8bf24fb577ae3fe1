import { useMemo } from 'react';
import { CustomActivityIndicator } from '../../components/button/CustomActivityIndicator';
import { Container } from '../../components/layout/Container';
import { LayoutWrapper } from '../../components/layout/LayoutWrapper';
import { PageHeading } from '../../components/layout/PageHeading';
import { RowList } from '../../components/list/RowList';
import { FeatureListItemDimmer } from '../../components/skeleton/dimmers';
import { LoadFailed } from '../../components/status/LoadFailed';
import { NoRecords } from '../../components/status/NoRecords';
import { Stack } from '../../components/ui/Stack';
import type { Notification as Message } from '../../operations/answers';
import { screenHeight } from '../../platform/screen';
import { MessageRow } from './MessageRow';
import { useInbox } from './useInbox';

interface Row {
  message: Message;
  isLast: boolean;
}

/** Rows that say the same are the same, so that a new page draws none of the old ones again. */
const known = new WeakMap<Message, Row>();

function rowOf(message: Message, isLast: boolean): Row {
  const before = known.get(message);
  if (before?.isLast === isLast) return before;
  const row = { message, isLast };
  known.set(message, row);
  return row;
}

const keyOf = ({ message }: Row) => message._id;
const drawRow = (row: Row) => <MessageRow {...row} />;
const heading = <PageHeading title="Notifications" />;
const FAILED = 'Your notifications didn’t load.';

/** All that we wrote to the person. */
export default function Notification() {
  const { items, pages, hasMore, isLoading, hasFailed, loadNext } = useInbox();
  const rows = useMemo(
    () => items.map((message, index) => rowOf(message, !hasMore && index === items.length - 1)),
    [items, hasMore],
  );
  return (
    <LayoutWrapper title="Notifications" withSafeView>
      <Stack fill>
        {pages ? (
          <RowList
            data={rows}
            keyOf={keyOf}
            usualHeight={78}
            renderRow={drawRow}
            header={heading}
            onEnd={hasFailed ? undefined : loadNext}
            empty={<NoRecords height={screenHeight - 200} message="You don't have any notifications." />}
            footer={
              <Container>
                {hasFailed && <LoadFailed compact message={FAILED} onRetry={loadNext} />}
                {isLoading && !hasFailed && (
                  <Stack align="center" py="s4">
                    <CustomActivityIndicator size={48} />
                  </Stack>
                )}
              </Container>
            }
          />
        ) : (
          <>
            {heading}
            {hasFailed ? (
              <LoadFailed message={FAILED} onRetry={loadNext} />
            ) : (
              <Container>
                <FeatureListItemDimmer />
              </Container>
            )}
          </>
        )}
      </Stack>
    </LayoutWrapper>
  );
}
