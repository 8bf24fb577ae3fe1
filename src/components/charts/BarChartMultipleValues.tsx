/*
 * Draws one bar per month and splits the last one in two when it differs from its budget. The
 * caller works out the difference and its direction; this code only turns them into heights. Bars,
 * lines and the split share one scale, so a budget line meets the bar at the right height. Nothing
 * is kept between renders.
 */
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
  /** The month is below its budget, and its bar ends at the budget. */
  surplus: boolean;
  budget: number;
}

function AmountLabel({ amount, isLastBar, surplus, budget }: AmountLabelProps) {
  // In a month below its budget the last bar reaches up to the budget, so its label names the
  // budget instead of the amount spent.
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
  /** The difference between the last month and its budget. */
  exceeding?: number;
  /**
   * Gives the direction of `exceeding`, which has to be positive in both cases, since a value of 0
   * or less means that no difference is drawn.
   */
  surplus?: boolean;
}

/**
 * Every bar stands on a month label of this height, so the lines are raised by the same amount.
 */
const MONTH_LABEL = 30;

/** Spending by month. The last bar also shows the distance to the budget. */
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
  // A split bar can end at the budget, above every amount. With 400 spent of a budget of 500, it
  // is 500 high; if the budget weren't part of the scale, the bar could outgrow the chart.
  const stack = exceeding > 0 ? budget : 0;
  const scale = scaleOf([...data.map(({ amount }) => amount), ...lines.map(({ value }) => value), stack]);
  const high = (value: number) => (value / scale) * height;

  function bar(amount: number, isLast: boolean) {
    const color = isLast ? currentMonthColor : pastMonthColor;
    // A month without spending gets a stub of 2 points, so that its column doesn't look empty.
    if (amount === 0) return <AnimatedBar height={2} color={color} />;
    // Past months have a rounded top only if the last bar is split, whose upper part is rounded
    // too.
    if (!isLast || exceeding <= 0)
      return (
        <AnimatedBar height={high(amount)} color={color} borderBottomRadius borderTopRadius={exceeding > 0} />
      );
    // The first bar is the upper part. Above the budget, 600 spent with an excess of 100 gives 100
    // on top of 500. Below it, 400 spent with 100 left gives 100 on top of the full 400, because
    // there the difference isn't contained in the amount.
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
          {lines.map(({ value, color }, index) => (
            <DashedLine key={index} color={color} bottom={high(value) + MONTH_LABEL} />
          ))}
        </Stack>
        <Stack row align="end" justify={data.length > 4 ? 'between' : 'center'} px="s6">
          {data.map(({ date, amount }, index) => {
            const isLast = index === data.length - 1;
            return (
              <Stack
                key={index}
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
