import { useRef } from 'react';
import type { ViewStyle } from 'react-native';
import { type Color, spacing } from '../../constants/tokens';
import { screenWidth } from '../../platform/screen';
import { numFormatter } from '../../utils/money';
import { Stack } from '../ui/Stack';
import { Text } from '../ui/Text';
import { monthLabel } from './chartRules';
import { type MonthValues, segmentHeight, totalOf, valuesOf } from './stack';

interface BarChartStackedProps {
  /** Also the smallest value that fills the chart. */
  height: number;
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

const Dot = ({ size, color }: { size: number; color: Color }) => (
  <Stack size={size} radius="br100" background={color} />
);

const rounded: ViewStyle = { borderTopLeftRadius: 13, borderTopRightRadius: 13 };

/** Three kinds of one thing, stacked for each month. */
export function BarChartStacked({ height, data }: BarChartStackedProps) {
  // A maximum that shrank again would make the same month jump.
  const maximum = useRef(height);
  maximum.current = Math.max(maximum.current, ...data.graph.map(totalOf));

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
      <Stack row align="end" width={width} mb="s2">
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
        {data.graph.map((month, place) => {
          const [, value2, value3] = valuesOf(month);
          const isRecent = place >= data.graph.length - 2;
          const part = (series: 1 | 2 | 3): ViewStyle => ({
            flexShrink: 0,
            height: segmentHeight(month, series, maximum.current),
          });
          return (
            <Stack key={month.date} fill align="center" gap="s2">
              <Stack
                width={26}
                height={height}
                justify="end"
                // The stub of an empty month is lower than these corners, and round by itself.
                radius={totalOf(month) ? 'br100' : undefined}
                style={{ overflow: 'hidden' }}
              >
                {value3 > 0 && <Stack background={data.color3} style={[part(3), rounded, { zIndex: 2 }]} />}
                {value2 > 0 && (
                  <Stack background={data.color2} style={[part(2), rounded, { marginTop: -12, zIndex: 1 }]} />
                )}
                <Stack background={data.color1} radius="br100" style={[part(1), { marginTop: -12 }]} />
              </Stack>
              <Text preset={isRecent ? 'body' : 'small'}>{monthLabel(month.date)}</Text>
            </Stack>
          );
        })}
      </Stack>
    </Stack>
  );
}
