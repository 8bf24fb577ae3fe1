import { useMemo } from 'react';
import { monthLabel } from '../../components/charts/chartRules';
import { Path, Svg } from '../../components/icons/shapes';
import { VerticalSeparatorSVG } from '../../components/icons/svgImages';
import { Stack } from '../../components/ui/Stack';
import { Text } from '../../components/ui/Text';
import type { Color } from '../../constants/tokens';
import { colorValue } from '../../constants/tokens';
import { FluctuatingIncomeTrendDescriptionText } from './FluctuatingIncomeTrendDescriptionText';
import { type ChangePoint, isLarge, lineOf } from './lineChart';

interface CustomLineChartProps {
  /** One for each month, oldest first. */
  data: readonly ChangePoint[];
  /** In percent. Larger changes have the `valleyColor`. */
  allowedVariation?: number;
  strokeWidth?: number;
  axisLinesEnabled?: boolean;
  height?: number;
  width?: number;
  /** For small changes. */
  peakColor?: Color;
  /** For large changes. */
  valleyColor?: Color;
}

const MONTH_ROW = 18;
const SEPARATOR = 2;
const LABEL = { width: 60, height: 16 };

const Swatch = ({ color, text }: { color: Color; text: string }) => (
  <Stack row align="center" gap="s2">
    <Stack width={16} height={4} radius="br10" background={color} />
    <Text preset="xsmall">{text}</Text>
  </Stack>
);

/** A chart of the monthly changes of the income, with a sentence about the large ones. */
export function CustomLineChart({
  data,
  allowedVariation = 15,
  strokeWidth = 5,
  axisLinesEnabled = false,
  height = 80,
  width = 300,
  peakColor = '#22C55E',
  valleyColor = '#FF4343',
}: CustomLineChartProps) {
  const indent = axisLinesEnabled ? 20 : 0;
  const { positions, segments, turns } = useMemo(
    () => lineOf(data, allowedVariation, { width, height, indent }),
    [data, allowedVariation, width, height, indent],
  );
  const [first] = positions;
  const line = { fill: 'none', strokeWidth, strokeLinecap: 'round' } as const;
  const axis = { fill: 'none', stroke: 'black', strokeWidth: 1 } as const;

  return (
    <Stack gap="s4" my="s2">
      <Stack row wrap gap="s4">
        <Swatch color={peakColor} text="Low/No variation" />
        <Swatch color={valleyColor} text="Large variation" />
      </Stack>
      <Stack width={width} style={{ alignSelf: 'center' }}>
        <Stack row justify={data.length > 1 ? 'between' : 'center'} height={MONTH_ROW}>
          {data.map(({ monthYear }) => (
            <Text key={monthYear} preset="xsmall" color="secondary">
              {monthLabel(monthYear)}
            </Text>
          ))}
        </Stack>
        {!!first && (
          <Stack pin="top" height={20} background="#3B82F61A" style={{ top: first.y + 8 }}>
            {positions.map(({ x }) => (
              <Stack key={x} style={{ position: 'absolute', left: x - SEPARATOR / 2 }}>
                <VerticalSeparatorSVG />
              </Stack>
            ))}
          </Stack>
        )}
        <Stack width={width} height={height}>
          <Svg width={width} height={height} style={{ overflow: 'visible' }}>
            {axisLinesEnabled && <Path d={`M${indent} 20V${height - 20}H${width - indent}`} {...axis} />}
            {/* Large changes are drawn last, so that they cover the ends of the small ones. */}
            {[...segments]
              .sort((a, b) => Number(a.isLarge) - Number(b.isLarge))
              .map(({ from, to, isLarge }) => (
                <Path
                  key={from.x}
                  d={`M${from.x} ${from.y}L${to.x} ${to.y}`}
                  stroke={colorValue(isLarge ? valleyColor : peakColor)}
                  {...line}
                />
              ))}
            {!segments.length && !!first && (
              <Path d={`M${first.x} ${first.y}h.01`} stroke={colorValue(peakColor)} {...line} />
            )}
          </Svg>
          {turns.map(
            ({ x, y, perChange, isLower }, index) =>
              isLarge(perChange, allowedVariation) && (
                <Stack
                  key={x}
                  {...LABEL}
                  center
                  style={{
                    position: 'absolute',
                    left: x - LABEL.width / 2 - (index === turns.length - 1 ? 10 : 0),
                    // The offsets are for the bottom edge of the text, so its height is subtracted.
                    top: y + (isLower ? 15 : -8) - LABEL.height + 4,
                  }}
                >
                  <Text color={valleyColor} style={{ fontSize: 12, lineHeight: 16 }}>
                    {`${perChange}%`}
                  </Text>
                </Stack>
              ),
          )}
        </Stack>
      </Stack>
      <FluctuatingIncomeTrendDescriptionText peakPoints={turns} allowedVariation={allowedVariation} />
    </Stack>
  );
}
