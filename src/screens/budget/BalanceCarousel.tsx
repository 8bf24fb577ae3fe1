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
import type { BalanceProjectionTile } from '../../operations/budgetAnswers';
import { screenWidth } from '../../platform/screen';
import { viewed } from '../../telemetry/events';
import { calendarDay, formatDateToMMMD, weekdayOf } from '../../utils/dates';
import { amountIfKnown } from '../../utils/money';
import { type BudgetAccount, bankLogo, nameOf } from './accounts';

const WIDTH = screenWidth * 0.54;
const GAP = spacing.s4;

/** The places of the tiles that are in view from edge to edge. */
export function fullyVisible(offset: number, count: number): number[] {
  const places = Array.from({ length: count }, (_, place) => place);
  return places.filter((place) => {
    const left = GAP + place * (WIDTH + GAP);
    return left >= offset - 1 && left + WIDTH <= offset + screenWidth + 1;
  });
}

interface TileProps {
  tile: BalanceProjectionTile;
  place: number;
  onPress: (place: number, tile: BalanceProjectionTile) => void;
}

const Tile = memo(function Tile({ tile, place, onPress }: TileProps) {
  const { title, date, projectedBalance, logoId, color } = tile;
  const titleColor = (tile.titleColor || 'black') as Color;
  const day = calendarDay(date);
  return (
    <Press
      onPress={() => onPress(place, tile)}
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
  /** Absent while all accounts are shown. */
  selectedBankAccountData?: BudgetAccount;
  balanceProjections?: readonly BalanceProjectionTile[];
  onBankAccountPress: () => void;
  onProjectionCardPress: TileProps['onPress'];
}

/** What is there now, in which account, and what will be in the coming days. */
export const BalanceCarousel = memo(function BalanceCarousel({
  balance = 0,
  selectedBankAccountData: account,
  balanceProjections: tiles = [],
  onBankAccountPress,
  onProjectionCardPress,
}: BalanceCarouselProps) {
  const seen = useRef('');
  const isOne = !!account?.sourceAccountId;

  function look(offset: number) {
    const places = fullyVisible(offset, tiles.length);
    const [first] = places;
    if (places.join() === seen.current) return;
    seen.current = places.join();
    if (first === undefined) return;
    const { title: tileName, projectedBalance } = tiles[first]!;
    viewed('(KA) Viewed Tile on Budget Screen', { tileName, listingOrder: first, balance: projectedBalance });
  }
  // Another account begins with its first day; the same days loaded anew are no news.
  useEffect(() => {
    seen.current = '';
    look(0);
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
        onScroll={({ nativeEvent }) => look(nativeEvent.contentOffset.x)}
        style={{ width: screenWidth }}
        contentContainerStyle={{ gap: GAP, paddingHorizontal: GAP }}
      >
        {tiles.map((tile, place) => (
          <Tile key={tile.date} tile={tile} place={place} onPress={onProjectionCardPress} />
        ))}
      </ScrollView>
    </Stack>
  );
});
