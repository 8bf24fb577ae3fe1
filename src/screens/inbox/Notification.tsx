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
import type { Notification as Message } from '../../operations/inboxResponses';
import { screenHeight } from '../../platform/screen';
import { MessageRow } from './MessageRow';
import { useInbox } from './useInbox';

interface Row {
  message: Message;
  isLast: boolean;
}

/** Reuses the row objects, so that the list doesn't render old rows again when the next page loads. */
const rowCache = new WeakMap<Message, Row>();

function rowOf(message: Message, isLast: boolean): Row {
  const cached = rowCache.get(message);
  if (cached?.isLast === isLast) return cached;
  const row = { message, isLast };
  rowCache.set(message, row);
  return row;
}

const keyOf = ({ message }: Row) => message._id;
const renderRow = (row: Row) => <MessageRow {...row} />;
const heading = <PageHeading title="Notifications" />;
const FAILED = 'Your notifications didn’t load.';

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
            renderRow={renderRow}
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
