import type { RefObject } from 'react';
import { ScrollView } from 'react-native';
import { FeatureListItem } from '../../components/list/FeatureListItem';
import { CustomBottomSheet, type SheetHandle } from '../../components/sheet/CustomBottomSheet';
import { Stack } from '../../components/ui/Stack';
import { Text } from '../../components/ui/Text';
import { AccountName } from '../../domains/banks/AccountName';
import type { BalanceProjectionTile } from '../../operations/budgetResponses';
import { screenHeight } from '../../platform/screen';
import { calendarDay, formatDateToDDMMM, shortWeekdayOf } from '../../utils/dates';
import { amountIfKnown, numFormatter } from '../../utils/money';
import { bankLogo, nameOf } from './accounts';

export interface Day {
  date: string;
  /** One for each account. */
  projections: readonly BalanceProjectionTile[];
}

const short = (amount: number) => `${amount < 0 ? '-' : ''}$${numFormatter(Math.abs(amount))}`;

function AccountRow({
  tile,
  isLast,
  onPress,
}: {
  tile: BalanceProjectionTile;
  isLast: boolean;
  onPress: () => void;
}) {
  const { isOverDraftLikely: isShort, showPrimaryCard, projectedBalance } = tile;
  const amount =
    isShort || projectedBalance === undefined ? amountIfKnown(projectedBalance) : short(projectedBalance);
  return (
    <FeatureListItem
      iconUri={bankLogo(tile.institutionId)}
      fallbackIconUri="icons/Bank"
      iconSize={36}
      titleSuffixComponent={
        <Stack shrink>
          <AccountName preset="h4 medium" name={nameOf(tile)} />
        </Stack>
      }
      subtitle={isShort ? 'Overdraft likely' : undefined}
      subtitleColor="red30"
      onPress={isShort && showPrimaryCard ? onPress : undefined}
      lastItem={isLast}
      isChildrenWhole
    >
      <Text preset="h4" color={isShort ? 'red30' : 'primary'}>
        {amount}
      </Text>
    </FeatureListItem>
  );
}

interface DaySheetProps {
  sheet: RefObject<SheetHandle | null>;
  day?: Day;
  onOverdraftPress: (tile: BalanceProjectionTile) => void;
}

export const DaySheet = ({ sheet, day, onOverdraftPress }: DaySheetProps) => (
  <CustomBottomSheet
    bottomSheetModalRef={sheet}
    snapPoints={[day?.projections.length === 1 ? 410 : screenHeight - 50]}
    label="Projected balances"
  >
    {day && (
      <ScrollView tabIndex={0}>
        <Text role="heading" preset="h3" align="center" mt="s4" mb="s4">
          {`Projected balances for ${shortWeekdayOf(calendarDay(day.date))}, ${formatDateToDDMMM(calendarDay(day.date))}`}
        </Text>
        <Stack>
          {day.projections.map((tile, index) => (
            <AccountRow
              key={index}
              tile={tile}
              isLast={index === day.projections.length - 1}
              onPress={() => onOverdraftPress(tile)}
            />
          ))}
        </Stack>
      </ScrollView>
    )}
  </CustomBottomSheet>
);
