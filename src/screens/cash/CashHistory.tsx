import { pictureAddress } from '../../components/image/pictureAddress';
import { FeatureListItem } from '../../components/list/FeatureListItem';
import { ListHeading } from '../../components/list/ListHeading';
import { FeatureListItemDimmer } from '../../components/skeleton/dimmers';
import { NoRecords } from '../../components/status/NoRecords';
import { Stack } from '../../components/ui/Stack';
import { Text } from '../../components/ui/Text';
import { getGiftCardStatus } from '../../domains/wallet/GiftCardStatus';
import { useGraphQL } from '../../hooks/useGraphQL';
import { getOrderGiftCardList } from '../../operations/wallet';
import { useServices } from '../../services/useServices';
import { stores } from '../../stores/stores';
import { calendarDay, formatDateToDDMMMYYYY } from '../../utils/dates';
import { amountIfKnown, currencyFormatted } from '../../utils/money';
import { formatGiftCardName } from '../../utils/texts';
import { filterRecentTransactions } from './filterRecentTransactions';
import type { useAvailableCash } from './useAvailableCash';

export function CashHistory({ cash }: { cash: ReturnType<typeof useAvailableCash> }) {
  const { nav } = useServices();
  const userId = stores.user.detail?.userId;
  const orders = useGraphQL(getOrderGiftCardList, { variables: { userId } });
  const giftCards = orders.data?.phazeGetOrderList ?? [];
  if (cash.hasFailed) return null;
  if (cash.isLoading || orders.isLoading) return <FeatureListItemDimmer />;

  const recent = filterRecentTransactions(cash.summary?.varnTransactions);
  return (
    <>
      <ListHeading
        title={`Pending Dues: ${currencyFormatted(cash.pendingDues ?? 0)}`}
        buttonLabel="View details"
        buttonOnPress={() => nav.push('PostAuth', { screen: 'DuesDetail' })}
      />
      {giftCards.length > 0 && (
        <Stack mt="s4">
          <ListHeading title="Gift Cards" buttonLabel="View all" />
          {giftCards.map(({ orderId, productImage, productName, faceValue, status }) => (
            <FeatureListItem
              key={orderId}
              iconUri={productImage}
              iconSize={32}
              title={formatGiftCardName(productName ?? '')}
              subtitle={amountIfKnown(faceValue)}
            >
              {getGiftCardStatus(status)}
            </FeatureListItem>
          ))}
        </Stack>
      )}
      <Stack mt="s4">
        <ListHeading title="Recent Transactions" buttonLabel="View history" />
      </Stack>
      {!recent.length && (
        <NoRecords
          height={240}
          imageUri={pictureAddress('kivo-app/images/no-records_xyyp2b.png')}
          message="No transactions found"
        />
      )}
      {recent.map(({ _id, name, amount, date }, index) => (
        <FeatureListItem
          key={_id}
          iconUri="icons/card"
          title={name}
          subtitle={(amount ?? 0) > 0 ? 'Transfers' : 'Subscriptions'}
          lastItem={index === recent.length - 1}
        >
          <Stack align="end">
            <Text preset="h4">{amountIfKnown(amount)}</Text>
            <Text preset="small" color="secondary">
              {formatDateToDDMMMYYYY(calendarDay(date))}
            </Text>
          </Stack>
        </FeatureListItem>
      ))}
    </>
  );
}
