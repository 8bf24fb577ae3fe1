/*
 * Draws two bars per month, money in and money out, under a legend with the amounts of the last
 * month. All bars share one scale, which is kept in state so that it survives a change of the
 * data. The last month is treated as the current one: it can have its own colours, a dashed border
 * and an asterisk. Column widths follow from the width of the screen and the number of months.
 */
import { useState } from 'react';
import { type Color, colorValue, radii, spacing } from '../../constants/tokens';
import { screenWidth } from '../../platform/screen';
import { inWholeDollars, numFormatter } from '../../utils/money';
import { Stack } from '../ui/Stack';
import { Text } from '../ui/Text';
import { monthLabel, spokenMonth } from './chartRules';

export interface InAndOut {
  /** "YYYY-MM" */
  date?: string;
  /**
   * A missing amount counts as 0 in the scale and in the bars. The legend shows just "$" for it.
   */
  income?: number;
  spend?: number;
}

interface BarChartCompareProps {
  height: number;
  data: {
    graph?: readonly InAndOut[];
    /**
     * The bars look up these four colours by a name put together from `pastMonth` or
     * `currentMonth` and the ending, so the names have to keep that pattern.
     */
    pastMonthColorIncomeColor?: Color;
    currentMonthColorIncomeColor?: Color;
    pastMonthColorSpendColor?: Color;
    currentMonthColorSpendColor?: Color;
  };
  centerLegend?: boolean;
  showAsteriskForLastMonth?: boolean;
  showDashedBorderForLastMonth?: boolean;
}

const GAP = 12;
const MAX_BAR_WIDTH = 36;

const inShort = (value?: number) => `$${value === undefined ? '' : numFormatter(value, true)}`;

const Legend = ({ color, label, value }: { color: Color; label: string; value?: number }) => (
  <Stack row align="center" gap="s1">
    <Stack size={10} radius="br100" background={color} style={{ opacity: 0.5 }} />
    <Text preset="xsmall" pr={2}>
      {label}
      <Text preset="xsmall medium">{inShort(value)}</Text>
    </Text>
  </Stack>
);

/** Shows the income and the spending of each month side by side. */
export function BarChartCompare({ height, data, ...marks }: BarChartCompareProps) {
  const { graph = [] } = data;
  // The scale only grows. If it shrank, the bars of unchanged months would jump.
  const highest = Math.max(height, ...graph.flatMap(({ income = 0, spend = 0 }) => [income, spend]));
  // `highest` is at least `height`, so small amounts are drawn one point per dollar: with a height
  // of 150 and a largest amount of 90, the scale is 150 and the bar 90 high.
  const [scale, setScale] = useState(highest);
  // Setting state while rendering makes React render again at once, before the children are drawn
  // with the old scale. The condition ends the loop, because the scale then equals `highest`.
  if (highest > scale) setScale(highest);
  // Undefined for an empty graph, in which case the legend has no amounts.
  const last = graph.at(-1);
  const room = screenWidth - spacing.s9;
  // Each month needs two bars and a gap. In a room of 340, six months give (56.7 - 12) / 2 = 22.3
  // per bar, while three months would give 50.7 and are held at 36. The inner `Math.max` prevents
  // a division by 0 when there are no months.
  const barWidth = Math.min(MAX_BAR_WIDTH, (room / Math.max(1, graph.length) - GAP) / 2);

  // The column fills the height of the row and is aligned to its end, so the amount sits directly
  // on top of its bar. The minimum of 0.01 keeps the height positive for amounts of 0 or less.
  const bar = (value: number | undefined, color: Color | undefined, dashed: Color | false | undefined) => (
    <Stack align="center" justify="end" width={barWidth} height="100%">
      {/* The amount can be wider than its bar. The margins are negative then, and keep it centred. */}
      <Text preset="xxsmall" align="center" width={44} mx={(barWidth - 44) / 2}>
        {inShort(value ?? 0)}
      </Text>
      <Stack
        width="100%"
        background={color}
        style={[
          { height: Math.max(0.01, (value ?? 0) / scale) * height },
          { borderTopLeftRadius: radii.br10, borderTopRightRadius: radii.br10 },
          !!dashed && { borderWidth: 1, borderStyle: 'dashed', borderColor: colorValue(dashed) },
        ]}
      />
    </Stack>
  );

  return (
    <Stack align="center">
      <Stack row wrap justify={marks.centerLegend ? 'center' : undefined} mb="s4" style={{ columnGap: 12 }}>
        <Legend color="blue50" label="Expected Money-In: " value={last?.income} />
        <Legend color="purple50" label="Expected Money-Out: " value={last?.spend} />
      </Stack>
      <Stack row justify="evenly" width={room}>
        {graph.map((point, index) => {
          // Compares the objects themselves, so the entries of the graph have to be distinct
          // objects.
          const isLast = point === last;
          // The border takes the colour of the past months while the fill has that of the current
          // month, which sets the two apart.
          const isDashed = isLast && marks.showDashedBorderForLastMonth;
          const side = isLast ? 'currentMonth' : 'pastMonth';
          return (
            <Stack
              key={index}
              {...spokenMonth(
                point.date ?? '',
                `Money-In ${inWholeDollars(point.income ?? 0)}`,
                `Money-Out ${inWholeDollars(point.spend ?? 0)}`,
              )}
              align="center"
            >
              <Stack row align="end" style={{ height: height + 16 }}>
                {bar(
                  point.income,
                  data[`${side}ColorIncomeColor`],
                  isDashed && data.pastMonthColorIncomeColor,
                )}
                {bar(point.spend, data[`${side}ColorSpendColor`], isDashed && data.pastMonthColorSpendColor)}
              </Stack>
              <Text preset={isLast ? 'small bold' : 'small'} mt="s1">
                {monthLabel(point.date ?? '')}
                {isLast && marks.showAsteriskForLastMonth ? '*' : ''}
              </Text>
            </Stack>
          );
        })}
      </Stack>
    </Stack>
  );
}
