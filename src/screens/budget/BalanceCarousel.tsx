import { memo, useEffect, useRef } from 'react';
import { ScrollView } from 'react-native';
import { Icon } from '../../components/icons/Icon';
import { RenderIcon } from '../../components/image/RenderIcon';
import { Press } from '../../components/ui/Press';
import { Stack } from '../../components/ui/Stack';
import { Text } from '../../components/ui/Text';
import { type Color, spacing } from '../../constants/tokens';
import { AccountName } from '../../domains/banks/AccountName';
import { DisplayMoney } from '../../domains/wallet/DisplayMoney';
import type { BalanceProjectionTile } from '../../operations/budgetResponses';
import { screenWidth } from '../../platform/screen';
import { viewed } from '../../telemetry/events';
import { calendarDay, formatDateToMMMD, weekdayOf } from '../../utils/dates';
import { amountIfKnown } from '../../utils/money';
import { type BudgetAccount, bankLogo, nameOf } from './accounts';

const WIDTH = screenWidth * 0.54;
const GAP = spacing.s4;

/** The indexes of the tiles that are completely visible. */
export function fullyVisible(offset: number, count: number): number[] {
  const indexes = Array.from({ length: count }, (_, index) => index);
  return indexes.filter((index) => {
    const left = GAP + index * (WIDTH + GAP);
    return left >= offset - 1 && left + WIDTH <= offset + screenWidth + 1;
  });
}

interface TileProps {
  tile: BalanceProjectionTile;
  index: number;
  onPress: (index: number, tile: BalanceProjectionTile) => void;
}

const Tile = memo(function Tile({ tile, index, onPress }: TileProps) {
  const { title, date, projectedBalance, logoId, color } = tile;
  const titleColor = (tile.titleColor || 'black') as Color;
  const day = calendarDay(date);
  return (
    <Press
      onPress={() => onPress(index, tile)}
      justify="between"
      width={WIDTH}
      p="s4"
      radius="br40"
      background={color as Color}
      style={{ minHeight: screenWidth * 0.34 }}
    >
      <Stack row align="center" gap="s2">
        <RenderIcon url={`icons/${logoId}`} size={28} />
        <Text preset="xsmall medium" color={titleColor} fill>
          {title}
        </Text>
        <Icon name="chevRight" size={20} color={titleColor} />
      </Stack>
      <Stack row align="center" gap="s2" mt="s2">
        <Text preset="small">{weekdayOf(day)}</Text>
        <Stack size={4} radius="br100" background="black" />
        <Text preset="small">{formatDateToMMMD(day)}</Text>
      </Stack>
      <Text preset="small semiBold" mt="s1" numberOfLines={1} adjustsFontSizeToFit>
        Balance: {amountIfKnown(projectedBalance)}
      </Text>
    </Press>
  );
});

interface BalanceCarouselProps {
  balance?: number;
  /** `undefined` while all accounts are shown. */
  selectedBankAccountData?: BudgetAccount;
  balanceProjections?: readonly BalanceProjectionTile[];
  onBankAccountPress: () => void;
  onProjectionCardPress: TileProps['onPress'];
}

export const BalanceCarousel = memo(function BalanceCarousel({
  balance = 0,
  selectedBankAccountData: account,
  balanceProjections: tiles = [],
  onBankAccountPress,
  onProjectionCardPress,
}: BalanceCarouselProps) {
  const reportedIndexes = useRef('');
  const isOne = !!account?.sourceAccountId;

  function reportFirstTile(offset: number) {
    const indexes = fullyVisible(offset, tiles.length);
    const [first] = indexes;
    if (indexes.join() === reportedIndexes.current) return;
    reportedIndexes.current = indexes.join();
    if (first === undefined) return;
    const { title: tileName, projectedBalance } = tiles[first]!;
    viewed('(KA) Viewed Tile on Budget Screen', { tileName, listingOrder: first, balance: projectedBalance });
  }
  // Another account starts with its first tile. A reload of the same account must not report the tile again.
  useEffect(() => {
    reportedIndexes.current = '';
    reportFirstTile(0);
  }, [account?.id, tiles.length > 0]);

  return (
    <Stack align="center">
      <DisplayMoney value={balance} fontSize={48} lineHeight={72} />
      <Press
        label={`${isOne ? nameOf(account) : 'All bank accounts'}, choose an account`}
        onPress={onBankAccountPress}
        row
        align="center"
        gap="s2"
        px="s4"
        height={40}
        radius="br100"
        border="secondary"
        mb="s6"
        style={{ maxWidth: screenWidth - 2 * GAP }}
      >
        <RenderIcon
          url={isOne ? bankLogo(account.institutionId) : 'icons/bank_accounts_grey.png'}
          size={16}
        />
        <Stack shrink>
          <AccountName preset="small medium" name={isOne ? nameOf(account) : 'All bank accounts'} />
        </Stack>
        <Icon name="chevDown" size={18} color="secondary" />
      </Press>
      <ScrollView
        key={account?.id}
        horizontal
        tabIndex={0}
        aria-label="Coming days"
        showsHorizontalScrollIndicator={false}
        scrollEventThrottle={100}
        onScroll={({ nativeEvent }) => reportFirstTile(nativeEvent.contentOffset.x)}
        style={{ width: screenWidth }}
        contentContainerStyle={{ gap: GAP, paddingHorizontal: GAP }}
      >
        {tiles.map((tile, index) => (
          <Tile key={tile.date} tile={tile} index={index} onPress={onProjectionCardPress} />
        ))}
      </ScrollView>
    </Stack>
  );
});
