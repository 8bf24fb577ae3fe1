import { useMemo } from 'react';
import { DonutChart } from '../../components/charts/DonutChart';
import type { DonutSlice } from '../../components/charts/donut';
import { RenderIcon } from '../../components/image/RenderIcon';
import { Container } from '../../components/layout/Container';
import { Divider } from '../../components/layout/Divider';
import { FeatureListItemDimmer } from '../../components/skeleton/dimmers';
import { LoadFailed } from '../../components/status/LoadFailed';
import { Press } from '../../components/ui/Press';
import { Stack } from '../../components/ui/Stack';
import { Text } from '../../components/ui/Text';
import { Months } from '../../constants/calendar';
import type { BudgetCategories } from '../../operations/budgetResponses';
import { useServices } from '../../services/useServices';
import { clicked } from '../../telemetry/events';
import { greyShade } from '../../utils/colors';
import { InflowCategories, SpendsCategories } from './CategoryRows';

export type Direction = 'inflow' | 'outFlow';

interface CategoryAmount {
  name?: string;
  amount?: number;
  color?: string;
}

/** Leaves out categories without an amount, unless none has one. */
export function slicesOf(categories: readonly CategoryAmount[]): DonutSlice[] {
  const slices = categories.map(({ name = '', amount = 0, color }, index) => ({
    label: name,
    value: Math.abs(amount),
    color: color || greyShade(index),
  }));
  const nonZero = slices.filter(({ value }) => value !== 0);
  return nonZero.length ? nonZero : slices;
}

interface DirectionChipProps {
  label: string;
  icon: string;
  isChosen: boolean;
  onPress: () => void;
}

const DirectionChip = ({ label, icon, isChosen, onPress }: DirectionChipProps) => (
  <Press
    aria-pressed={isChosen}
    onPress={onPress}
    row
    center
    gap="s2"
    height={44}
    px="s5"
    radius="br100"
    background={isChosen ? 'black' : 'white'}
    border={isChosen ? 'black' : 'grey50'}
  >
    <RenderIcon url={icon} size={16} tintColor={isChosen ? 'white' : 'black'} />
    <Text preset="small medium" color={isChosen ? 'white' : 'black'}>
      {label}
    </Text>
  </Press>
);

interface MonthProps {
  budget: BudgetCategories;
  direction: Direction;
  onDirectionChange: (direction: Direction) => void;
}

interface BudgetTabProps extends Omit<MonthProps, 'budget'> {
  budget?: BudgetCategories;
  hasFailed: boolean;
  onRetry: () => unknown;
}

export function BudgetTab({ budget, hasFailed, onRetry, ...directionProps }: BudgetTabProps) {
  if (budget) return <Month budget={budget} {...directionProps} />;
  return hasFailed ? (
    <LoadFailed message="Your categories didn’t load." onRetry={onRetry} />
  ) : (
    <Container>
      <FeatureListItemDimmer />
    </Container>
  );
}

function Month({ budget, direction, onDirectionChange }: MonthProps) {
  const { nav } = useServices();
  const { month, year, inflowCategories, inflows, totalOutflow, totalProjected } = budget;
  const { categories, spends, incomes } = useMemo(() => {
    const budgeted = (budget.categories ?? []).filter((category) => category?.isBudgetedOrProjected);
    return {
      categories: budgeted,
      spends: slicesOf(
        budgeted.map(({ primaryCategoryName, amountDebited, primaryColor }) => ({
          name: primaryCategoryName,
          amount: amountDebited,
          color: primaryColor,
        })),
      ),
      incomes: slicesOf(
        (budget.inflowCategories ?? []).map(({ customInflowCategory, amount, primaryColor }) => ({
          name: customInflowCategory,
          amount,
          color: primaryColor,
        })),
      ),
    };
  }, [budget]);
  const isIn = direction === 'inflow';

  return (
    <Container>
      {!!month && (
        <Text color="secondary" mb="s6">
          {`Below is your budget for ${[Months[new Date().getMonth()], year].filter(Boolean).join(' ')}. Check how much money you're likely to have coming in and going out this month.`}
        </Text>
      )}
      <Stack row justify="center" gap="s4" mb="s6">
        <DirectionChip
          label="Money-in"
          icon="icons/inflowDown.png"
          isChosen={isIn}
          onPress={() => {
            clicked('(KA) Clicked on Money in on Budget screen');
            onDirectionChange('inflow');
          }}
        />
        <DirectionChip
          label="Money-out"
          icon="icons/outFlowUp.png"
          isChosen={!isIn}
          onPress={() => {
            clicked('(KA) Clicked on Money out on Budget screen');
            onDirectionChange('outFlow');
          }}
        />
      </Stack>
      {spends.length > 0 && (
        <Stack align="center" mb="s6">
          <DonutChart
            inOutFlowStatus={direction}
            data={isIn ? incomes : spends}
            total={isIn ? inflows?.[1]?.amount : totalOutflow}
            denominator={isIn ? inflows?.[0]?.amount : totalProjected}
          />
        </Stack>
      )}
      <Stack row align="center" justify="between" mb="s2">
        <Text preset="h3" role="heading">
          Categories
        </Text>
        <Press onPress={() => nav.push('Loose', { screen: 'ManageIncome' })} py="s2">
          <Text preset="body semiBold" underline>
            Manage
          </Text>
        </Press>
      </Stack>
      <Divider noMargin />
      {isIn ? (
        <InflowCategories categories={inflowCategories} />
      ) : (
        <SpendsCategories categories={categories} />
      )}
    </Container>
  );
}
