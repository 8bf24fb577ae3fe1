import type { Color } from '../../constants/tokens';
import { inWholeDollars, numFormatter } from '../../utils/money';
import { Stack } from '../ui/Stack';
import { Text } from '../ui/Text';
import { AnimatedBar } from './AnimatedBar';
import { type MonthAmount, monthLabel, scaleOf, spokenMonth } from './chartRules';
import { DashedLine } from './DashedLine';

interface AmountLabelProps {
  amount: number;
  isLastBar: boolean;
  /** The month is under its budget: its bar ends there. */
  surplus: boolean;
  budget: number;
}

function AmountLabel({ amount, isLastBar, surplus, budget }: AmountLabelProps) {
  const text = `$${numFormatter(isLastBar && surplus ? budget : amount, true)}`;
  return (
    <Text
      preset="small medium"
      align="center"
      background="white"
      numberOfLines={1}
      adjustsFontSizeToFit={text.length > 5}
      minimumFontScale={0.75}
      height={20}
    >
      {text}
    </Text>
  );
}

interface BarChartMultipleValuesProps {
  chartData: { data?: readonly MonthAmount[] };
  height?: number;
  lines?: readonly { value: number; color?: Color }[];
  pastMonthColor?: Color;
  currentMonthColor?: Color;
  budgetColor?: Color;
  budget?: number;
  /** How far the last month is from its budget. */
  exceeding?: number;
  surplus?: boolean;
}

const MONTH_LABEL = 30;

/** What was spent month by month; the last one shows its way to the budget, or beyond. */
export function BarChartMultipleValues({
  chartData: { data = [] },
  height = 200,
  lines = [],
  pastMonthColor,
  currentMonthColor,
  budgetColor,
  budget = 0,
  exceeding = 0,
  surplus = false,
}: BarChartMultipleValuesProps) {
  if (!data.length) return null;
  const stack = exceeding > 0 ? budget : 0;
  const scale = scaleOf([...data.map(({ amount }) => amount), ...lines.map(({ value }) => value), stack]);
  const high = (value: number) => (value / scale) * height;

  function bar(amount: number, isLast: boolean) {
    const color = isLast ? currentMonthColor : pastMonthColor;
    if (amount === 0) return <AnimatedBar height={2} color={color} />;
    if (!isLast || exceeding <= 0)
      return (
        <AnimatedBar height={high(amount)} color={color} borderBottomRadius borderTopRadius={exceeding > 0} />
      );
    return (
      <>
        <AnimatedBar height={high(exceeding)} color={budgetColor} borderTopRadius />
        <AnimatedBar height={high(surplus ? amount : amount - exceeding)} color={color} borderBottomRadius />
      </>
    );
  }

  return (
    <Stack my="s4" justify="end" style={{ minHeight: height + 20 }}>
      <Stack>
        <Stack pin="all">
          {lines.map(({ value, color }, place) => (
            <DashedLine key={place} color={color} bottom={high(value) + MONTH_LABEL} />
          ))}
        </Stack>
        <Stack row align="end" justify={data.length > 4 ? 'between' : 'center'} px="s6">
          {data.map(({ date, amount }, place) => {
            const isLast = place === data.length - 1;
            return (
              <Stack
                key={place}
                {...spokenMonth(date, inWholeDollars(amount))}
                fill
                align="center"
                style={{ maxWidth: 50 }}
              >
                <AmountLabel amount={amount} isLastBar={isLast} surplus={surplus} budget={budget} />
                {bar(amount, isLast)}
                <Text preset="small bold" color="#9CA3AF" height={MONTH_LABEL} pt="s2">
                  {monthLabel(date)}
                </Text>
              </Stack>
            );
          })}
        </Stack>
      </Stack>
    </Stack>
  );
}
