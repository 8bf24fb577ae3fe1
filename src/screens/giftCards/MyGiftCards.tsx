import { pictureAddress } from '../../components/image/pictureAddress';
import { RowList } from '../../components/list/RowList';
import { LoadFailed } from '../../components/status/LoadFailed';
import { NoRecords } from '../../components/status/NoRecords';
import { Stack } from '../../components/ui/Stack';
import type { RewardOrder } from '../../operations/rewardResponses';
import { screenWidth } from '../../platform/screen';
import { OrderedGiftCard } from './GiftCardItem';
import { ListHeaderComponent } from './SearchHeader';
import type { useOrders } from './useOrders';

const keyOf = ({ id }: RewardOrder) => id;
const renderRow = (order: RewardOrder) => <OrderedGiftCard data={order} />;

export function MyGiftCards({ orders }: { orders: ReturnType<typeof useOrders> }) {
  const { all, shown, hasFailed, isLoading, reload, search } = orders;
  if (hasFailed && !all) return <LoadFailed message="Your gift cards didn’t load." onRetry={reload} />;
  return (
    <RowList
      data={shown ?? []}
      keyOf={keyOf}
      usualHeight={0.6 * screenWidth + 16}
      renderRow={renderRow}
      header={
        all?.length ? (
          <>
            {hasFailed && (
              <Stack px="s4" pt="s2">
                <LoadFailed compact message="Gift cards bought since may be missing." onRetry={reload} />
              </Stack>
            )}
            <ListHeaderComponent
              message="You can see all of your purchased gift cards here."
              tabName="my gift cards"
              cb={search}
            />
          </>
        ) : undefined
      }
      empty={
        isLoading ? (
          <Stack />
        ) : (
          <Stack pt="s10">
            <NoRecords
              height="auto"
              imageUri={pictureAddress('kivo-app/images/oopsGiftcard.png')}
              heading="Oops! No gift card in sight"
              message="Simply click below to get yourself a fantastic gift card and unlock a world of awesomeness"
            />
          </Stack>
        )
      }
      footer={<Stack height={200} />}
    />
  );
}
