/*
 * Draws one bar per month for several kinds of chart, with optional reference lines and income
 * gaps. Amounts and line values go into one common scale, from which the bar heights and the
 * positions of the lines are worked out. Two layers are laid over each other: a pinned one for the
 * lines and the deviations, and a row of columns in the normal flow. They line up only because
 * both use the same scale, height, side margins and foot. The width of the row is known after its
 * first layout, which triggers a second render with the final column widths.
 */
import { useState } from 'react';
import type { Color } from '../../constants/tokens';
import { screenWidth } from '../../platform/screen';
import { Stack } from '../ui/Stack';
import { Text } from '../ui/Text';
import { AnimatedBar } from './AnimatedBar';
import {
  amountLabel,
  barColor,
  barHeight,
  type ChartId,
  chartHeight,
  GREEN,
  incomeGap,
  type MonthAmount,
  monthLabel,
  scaleOf,
  spokenAmount,
  spokenMonth,
} from './chartRules';
import { DashedLine } from './DashedLine';
import { DeviationLine, DeviationLineExtension } from './DeviationLine';

interface ReferenceLine {
  /**
   * In the unit of the amounts. It takes part in the scale, so a line above all bars still lies
   * within the chart.
   */
  value: number;
  color?: Color;
  labelLine1?: string;
  labelLine2?: string;
  /** Places the label above the line instead of below it. */
  labelPosition?: 'top';
}

interface BarChartProps {
  chartData: { data?: readonly MonthAmount[] | null };
  chartId: ChartId;
  /** Height of the tallest bar. */
  height?: number;
  lines?: readonly ReferenceLine[];
  /** Hides the income gaps, because the user has closed them. */
  done?: boolean;
  /**
   * The month colours reach `barColor` for the other charts. The bars of `incomeGaps` are green
   * whatever is passed here.
   */
  pastMonthColor?: Color;
  currentMonthColor?: Color;
  showBarLabelAtBottom?: boolean;
  averageLimitValue?: number;
}

/**
 * Both the height of the month text and part of the offset of the lines. If the two differed, the
 * lines would no longer match the bars.
 */
const MONTH_LABEL = 30;
const AMOUNT_LABEL = 20;
const COLUMN_PADDING = 2;
const GAP_BACKGROUND = '#F0FDF4';

/** Width of the widest character in a label. */
const LETTER_WIDTH = 8;

interface AmountLabelProps {
  text: string;
  /** Maximum width. */
  room: number;
  /**
   * True when the chart has lines at all, not when this label really meets one. The white
   * background then keeps a line from running through the text.
   */
  isOverLine: boolean;
}

/**
 * With a room of 46, a label of five characters (40) is drawn as it is, while one of six (48) may
 * shrink, to 75% at the least.
 */
const AmountLabel = ({ text, room, isOverLine }: AmountLabelProps) => (
  <Text
    preset="small medium"
    align="center"
    background={isOverLine ? 'white' : undefined}
    numberOfLines={1}
    // Fitting has to measure the text, so it is only on for labels that may be too long.
    adjustsFontSizeToFit={text.length * LETTER_WIDTH > room}
    minimumFontScale={0.75}
    height={AMOUNT_LABEL}
  >
    {text}
  </Text>
);

/**
 * The dashed border repeats the colour written in `AnimatedBar`, and the background is the one the
 * gap bars get. The legend stops matching the bars if one of them changes alone.
 */
const Legend = () => (
  <Stack row wrap gap="s4" px="s2" mt="s2">
    <Stack row align="center" gap="s2">
      <Stack size={18} radius="br100" background={GREEN} />
      <Text preset="small">Current Income</Text>
    </Stack>
    <Stack row align="center" gap="s2">
      <Stack
        size={18}
        radius="br100"
        background={GAP_BACKGROUND}
        style={{ borderWidth: 1.5, borderStyle: 'dashed', borderColor: '#00BD63' }}
      />
      <Text preset="small">Income gap</Text>
    </Stack>
  </Stack>
);

function Level({ line, bottom }: { line: ReferenceLine; bottom: number }) {
  const { color = 'primary', labelLine1, labelLine2, labelPosition } = line;
  // The bottom edge of the label box, which grows upwards: it starts 4 above the line, or 46 below
  // it, so that the text has 46 points before it touches the line.
  const labelBottom = labelPosition === 'top' ? bottom + 4 : bottom - 46;
  return (
    <DashedLine
      bottom={bottom}
      color={color}
      labelChildren={
        <Stack align="end" style={{ position: 'absolute', right: 10, bottom: labelBottom }}>
          {[labelLine1, labelLine2].map(
            (text, index) =>
              !!text && (
                <Text key={index} preset="small" color={color} align="right">
                  {text}
                </Text>
              ),
          )}
        </Stack>
      }
    />
  );
}

export function BarChart({
  chartData,
  chartId,
  height: fullHeight = 200,
  lines = [],
  done = false,
  showBarLabelAtBottom = false,
  averageLimitValue = 0,
  ...monthColors
}: BarChartProps) {
  // 0 until the first layout. Until then the columns take a width of 50, or 30 for `growth`, and
  // the deviations aren't drawn, since their positions would be wrong.
  const [rowWidth, setRowWidth] = useState(0);
  const data = chartData.data ?? [];
  // Has to stay below `useState`, because hooks must run in the same order in every render.
  if (!data.length) return null;

  const isBill = chartId === 'billVariation';
  const scale = scaleOf([...data.map(({ amount }) => amount), ...lines.map(({ value }) => value)]);
  const height = chartHeight(chartId, scale, fullHeight);
  // More than four columns are spread over the whole row and fewer are centred. The bill chart is
  // centred whatever its number of columns.
  const isSpread = data.length > 4 && !isBill;
  // Lines take another 40 points on the right, where their labels are, except in the bill chart.
  // An ordinary chart with lines has 8 on the left and 48 on the right.
  const sides = { left: isBill ? 24 : 8, right: (isBill ? 24 : 8) + (lines.length && !isBill ? 40 : 0) };
  const room = rowWidth - sides.left - sides.right;
  // On narrow phones the columns of many months move closer together.
  const columnWidth = Math.min(chartId === 'growth' ? 30 : 50, rowWidth ? room / data.length : 50);
  // Labels of neighbouring bars must not touch.
  const labelRoom = columnWidth - 2 * COLUMN_PADDING;
  // Distance between the middles of two neighbouring columns. For a row of 360 without lines, the
  // room is 344; six columns of 50 then give (344 - 50) / 5 = 58.8. It has to agree with the
  // `justify` of the row below. Spreading needs at least five points, so the divisor can't be 0.
  const step = isSpread ? (room - columnWidth) / (data.length - 1) : columnWidth;
  /** The bars start above the labels at the bottom. */
  const foot = MONTH_LABEL + (showBarLabelAtBottom ? AMOUNT_LABEL : 0);
  // Height of a point above the bottom of the chart: an amount of 500 on a scale of 1000, with a
  // height of 200 and a foot of 30, gives 130. Negative amounts count as 0, and a neighbour that
  // doesn't exist stays undefined.
  const top = (point?: MonthAmount) => point && (Math.max(0, point.amount) / scale) * height + foot;
  // Middle of the first column. Three centred columns of 50 in a room of 344 leave 97 on each
  // side, so it lies at 8 + 25 + 97 = 130.
  const firstMiddle = sides.left + columnWidth / 2 + (isSpread ? 0 : (room - data.length * columnWidth) / 2);

  // Draws the deviation marks of one point from the middle of its column, giving them the heights
  // and amounts of its neighbours. The first point has no previous one.
  function changes(point: MonthAmount, index: number) {
    const previous = data[index - 1];
    // The last point is never handed over as the next one: of four points, only those at index 0
    // and 1 get a `next`.
    const next = index < data.length - 2 ? data[index + 1] : undefined;
    const change = { bottom: top(point)!, value: point.amount, maxValue: scale, height, step };
    return (
      <Stack key={index} style={{ position: 'absolute', bottom: 0, left: firstMiddle + index * step }}>
        <DeviationLineExtension
          {...change}
          color="kivoPink"
          nextBottom={top(next)}
          nextValue={next?.amount}
        />
        <DeviationLine {...change} color="kivoPink" lastBottom={top(previous)} lastValue={previous?.amount} />
      </Stack>
    );
  }

  function bar({ amount }: MonthAmount, isLast: boolean) {
    if (chartId !== 'incomeGaps') {
      return (
        <AnimatedBar
          height={barHeight(chartId, amount, scale, height)}
          color={barColor(chartId, amount, { ...monthColors, averageLimitValue, isLast })}
          borderRadius={isBill ? 'br20' : undefined}
        />
      );
    }
    // When the user has closed the gaps, or `incomeGap` finds none, the month falls back to a
    // plain green bar.
    const gap = done ? undefined : incomeGap(amount, averageLimitValue, scale, height);
    if (!gap) return <AnimatedBar height={barHeight(chartId, amount, scale, height)} color={GREEN} />;
    // The frame stands for the height including the gap and the fill for the income, so the pale
    // dashed part that remains visible is the gap itself.
    return (
      <AnimatedBar
        height={gap.height}
        partialFillHeight={gap.filled}
        partialFillColor={GAP_BACKGROUND}
        color={GREEN}
        borderStyleDashed
      />
    );
  }

  // The pinned layer comes before the row, so bars and labels are painted over the lines. The
  // white background of the labels relies on this order.
  return (
    <>
      {chartId === 'incomeGaps' && <Legend />}
      <Stack my="s4">
        <Stack pin="all">
          {lines.map((line, index) => (
            <Level key={index} line={line} bottom={(line.value / scale) * height + foot} />
          ))}
          {chartId === 'fluctuatingIncome' && screenWidth <= 450 && rowWidth > 0 && data.map(changes)}
        </Stack>
        <Stack
          row
          align="end"
          justify={isSpread ? 'between' : 'center'}
          pl={sides.left}
          pr={sides.right}
          style={{ minHeight: height + 20 }}
          onLayout={({ nativeEvent }) => setRowWidth(nativeEvent.layout.width)}
        >
          {data.map((point, index) => {
            const isLast = index === data.length - 1;
            // An empty label also leaves out the spoken description of the column, not just the
            // visible amount.
            const label = amountLabel(chartId, point.amount);
            return (
              // Two points can belong to the same month, so the date can't be the key.
              <Stack
                key={index}
                {...(!!label && spokenMonth(point.date, spokenAmount(chartId, point.amount)))}
                width={columnWidth}
                align="center"
                style={{ paddingHorizontal: COLUMN_PADDING }}
              >
                {!!label && !showBarLabelAtBottom && (
                  <AmountLabel text={label} room={labelRoom} isOverLine={lines.length > 0} />
                )}
                {bar(point, isLast)}
                {chartId !== 'growth' && (
                  <Text preset="small bold" color="#9CA3AF" height={MONTH_LABEL} pt="s2">
                    {monthLabel(point.date)}
                  </Text>
                )}
                {!!label && showBarLabelAtBottom && (
                  <AmountLabel text={label} room={labelRoom} isOverLine={lines.length > 0} />
                )}
              </Stack>
            );
          })}
        </Stack>
      </Stack>
    </>
  );
}
