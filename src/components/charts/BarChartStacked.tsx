/*
 * Draws one column per month with up to three coloured segments stacked in it, under a legend and
 * a row of amounts. The segments of all months are measured against one maximum, kept in a ref
 * across renders, so columns can be compared. Legend, amounts and segments find their colour by
 * the position of the series. The amounts are hidden from screen readers, because each column
 * speaks its own values.
 */
import { useRef } from 'react';
import { type Color, spacing } from '../../constants/tokens';
import { screenWidth } from '../../platform/screen';
import { inWholeDollars, numFormatter } from '../../utils/money';
import { Stack } from '../ui/Stack';
import { Text } from '../ui/Text';
import { monthLabel, spokenMonth } from './chartRules';
import { type MonthValues, segmentPercent, segmentsOf, totalOf, valuesOf } from './stack';

interface BarChartStackedProps {
  /** Also the minimum of the scale: smaller values don't fill the chart. */
  height: number;
  /**
   * A colour and a label belong to a value by their number. A series without a label has no legend
   * entry, but its amounts and segments are still drawn.
   */
  data: {
    label1?: string;
    label2?: string;
    label3?: string;
    color1: Color;
    color2: Color;
    color3: Color;
    graph: readonly MonthValues[];
  };
}

/** For screen readers: the values with the labels of their colours. */
function valueTexts(month: MonthValues, labels: readonly (string | undefined)[]): string[] {
  // Zeros become empty texts and are dropped only afterwards, because `series` must stay the index
  // into `labels`. Without a label, just the amount is left.
  const texts = valuesOf(month).map((value, series) =>
    value ? [labels[series], inWholeDollars(value)].filter(Boolean).join(' ') : '',
  );
  return totalOf(month) ? texts.filter(Boolean) : [inWholeDollars(0)];
}

const Dot = ({ size, color }: { size: number; color: Color }) => (
  <Stack size={size} radius="br100" background={color} />
);

export function BarChartStacked({ height, data }: BarChartStackedProps) {
  // The maximum only grows. If it shrank, the bars of unchanged months would jump.
  const maximum = useRef(height);
  // Set before the segments below read it. With a height of 200 and totals of 116, 108 and 232 it
  // becomes 232, and stays there if the last total later drops to 60. An empty graph leaves it
  // unchanged.
  maximum.current = Math.max(maximum.current, ...data.graph.map(totalOf));

  // Indexes start at 0 here, as in `valuesOf`, but `segmentsOf` numbers the series from 1, hence
  // `series - 1` below.
  const colors = [data.color1, data.color2, data.color3] as const;
  const labels = [data.label1, data.label2, data.label3];
  const width = screenWidth - spacing.s9;
  return (
    <Stack align="center">
      <Stack row wrap justify="center" gap="s4" mb="s4">
        {labels.map(
          (label, series) =>
            !!label && (
              <Stack key={label} row align="center" gap="s1">
                <Dot size={7} color={colors[series]!} />
                <Text preset="small">{label}</Text>
              </Stack>
            ),
        )}
      </Stack>
      <Stack row align="end" width={width} mb="s2" aria-hidden>
        {data.graph.map((month) => (
          <Stack key={month.date} fill align="center">
            <Stack>
              {valuesOf(month).map(
                (value, series) =>
                  value !== 0 && (
                    <Stack key={series} row align="center" gap="s1">
                      <Dot size={5} color={colors[series]!} />
                      <Text preset="xsmall">{`$${numFormatter(value, true)}`}</Text>
                    </Stack>
                  ),
              )}
            </Stack>
          </Stack>
        ))}
      </Stack>
      <Stack row gap="s2" width={width}>
        {data.graph.map((month, index) => {
          // With five months these are indexes 3 and 4. With one or two months, each of them
          // counts as recent.
          const isRecent = index >= data.graph.length - 2;
          return (
            <Stack
              key={month.date}
              {...spokenMonth(month.date, ...valueTexts(month, labels))}
              fill
              align="center"
              gap="s2"
            >
              <Stack width={26} height={height} justify="end">
                {/* Only as high as its segments, so that low bars are rounded too. */}
                <Stack radius="br100" style={{ overflow: 'hidden' }}>
                  {segmentsOf(month).map((series, depth) => (
                    <Stack
                      key={series}
                      background={colors[series - 1]}
                      style={{
                        height: (segmentPercent(month, series, maximum.current) / 100) * height,
                        marginTop: depth && -12,
                        zIndex: -depth,
                      }}
                    />
                  ))}
                </Stack>
              </Stack>
              <Text preset={isRecent ? 'body' : 'small'}>{monthLabel(month.date)}</Text>
            </Stack>
          );
        })}
      </Stack>
    </Stack>
  );
}
