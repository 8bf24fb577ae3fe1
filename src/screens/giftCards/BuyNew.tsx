import { useMemo } from 'react';
import { StyleSheet, View } from 'react-native';
import { RowList } from '../../components/list/RowList';
import { LoadFailed } from '../../components/status/LoadFailed';
import { Stack } from '../../components/ui/Stack';
import { Text } from '../../components/ui/Text';
import { type Filler, isFiller, rowsOf } from '../../domains/rewards/minimumThree';
import type { Reward } from '../../operations/rewardResponses';
import { GiftCardItem, TILE_HEIGHT } from './GiftCardItem';
import { ListHeaderComponent } from './SearchHeader';
import type { useCatalogue } from './useCatalogue';

const GAP = 12;
const size = { width: 200, height: 200 };

const styles = StyleSheet.create({
  row: { flexDirection: 'row', gap: GAP, paddingHorizontal: 16, paddingBottom: GAP },
  filler: { flex: 1 },
});

type Row = (Reward | Filler)[];
const keyOf = (row: Row) => row.map(({ id }) => id).join();
const renderRow = (row: Row) => (
  <View style={styles.row}>
    {row.map((cell) =>
      isFiller(cell) ? (
        <View key={cell.id} style={styles.filler} />
      ) : (
        <GiftCardItem key={cell.id} data={cell} imageSize={size} />
      ),
    )}
  </View>
);

interface BuyNewProps {
  catalogue: ReturnType<typeof useCatalogue>;
  /** The user has no money to buy a gift card. */
  hasNoFunds: boolean;
}

export function BuyNew({ catalogue, hasNoFunds }: BuyNewProps) {
  const { text, setText, cards, isLoading, hasFailed, reload, onRefresh } = catalogue;
  const rows = useMemo(() => (hasFailed ? [] : rowsOf(cards)), [cards, hasFailed]);
  return (
    <RowList
      data={rows}
      keyOf={keyOf}
      usualHeight={TILE_HEIGHT + GAP}
      renderRow={renderRow}
      onRefresh={onRefresh}
      isRefreshing={isLoading && !hasNoFunds}
      header={
        <ListHeaderComponent
          message="Choose from hundreds of stores, apps, restaurants, gaming platforms, pharmacies, pet-stores and more."
          tabName="Buy New gift cards"
          value={text}
          cb={setText}
        />
      }
      empty={
        hasFailed ? (
          <LoadFailed message="The gift cards didn’t load." onRetry={reload} />
        ) : isLoading ? (
          <Stack />
        ) : (
          <Text role="status" preset="small" color="red30" align="center" m="s4">
            Sorry, no result found :( You may try another keyword
          </Text>
        )
      }
    />
  );
}
