import type { ReactNode } from 'react';
import { Accordion } from '../../components/accordion/Accordion';
import { Stack } from '../../components/ui/Stack';
import { Text } from '../../components/ui/Text';
import type { UpcomingDay } from '../../operations/feedResponses';
import { calendarDay, formatDateToDDMMMYYYY, isTomorrow, weekdayOf } from '../../utils/dates';
import { amountIfKnown } from '../../utils/money';
import { DailyExpenseCarousel } from './DailyExpenseCarousel';

interface DayAheadProps {
  day: UpcomingDay;
  isOpen?: boolean;
  /** Shows the balance even when the day is collapsed, and in red if it is negative. */
  showBalance?: boolean;
  /** Shown for a day without income and payments. */
  instead?: ReactNode;
}

export function DayAhead({ day, isOpen = true, showBalance = false, instead }: DayAheadProps) {
  const { projectedBalance, recurrentTransactions } = day;
  const date = calendarDay(day.date);
  const balance = (
    <Stack row justify="between" gap="s4" py="s4">
      <Text preset="small" color="secondary" shrink>
        Balance at the end of the day
      </Text>
      <Text preset="small semiBold" color={showBalance && (projectedBalance ?? 0) < 0 ? 'red30' : undefined}>
        {amountIfKnown(projectedBalance)}
      </Text>
    </Stack>
  );
  return (
    <>
      <Accordion
        noMarginTop
        initialExpanded={isOpen}
        title={isTomorrow(date) ? 'Tomorrow' : weekdayOf(date)}
        header={
          <Text preset="small" color="secondary">
            {formatDateToDDMMMYYYY(date)}
          </Text>
        }
        headerStyle={{ paddingVertical: 12 }}
        iconUri={`icons/${day.projectionLogoId}`}
        iconSize={24}
      >
        {!recurrentTransactions?.length && instead ? (
          instead
        ) : (
          <DailyExpenseCarousel data={recurrentTransactions} />
        )}
        {!showBalance && balance}
      </Accordion>
      {showBalance && balance}
    </>
  );
}
