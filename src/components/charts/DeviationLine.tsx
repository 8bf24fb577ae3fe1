import type { ViewStyle } from 'react-native';
import type { Color } from '../../constants/tokens';
import { windowWidth } from '../../platform/screen';
import { Stack } from '../ui/Stack';
import { Text } from '../ui/Text';
import { DashedLine } from './DashedLine';
import { changePercent, deviationLabel, lineAngle } from './deviation';

const LABEL_WIDTH = 64;

/** The assumed distance between neighbouring bars, if `step` is missing. */
const DEFAULT_STEP = Math.round((windowWidth - 150 - 25) / 5);

interface End {
  /** Distance from the middle of the line's column. */
  x: number;
  bottom: number;
}

interface SlantProps {
  from: End;
  to: End;
  color: Color;
  label?: string;
}

function Slant({ from, to, color, label }: SlantProps) {
  const width = to.x - from.x;
  const rise = to.bottom - from.bottom;
  const length = Math.hypot(width, rise);
  const at = (share: number, size: number): ViewStyle => ({
    position: 'absolute',
    left: '50%',
    bottom: from.bottom + rise * share,
    marginLeft: from.x + width * share - size / 2,
  });
  return (
    <>
      <Stack
        width={length}
        height={1}
        style={[at(0.5, length), { transform: [{ rotate: `${-lineAngle(0, 0, width, rise)}deg` }] }]}
      >
        <DashedLine color={color} />
      </Stack>
      {!!label && (
        // Closer to the lower bar, which has more room above it.
        <Stack
          width={LABEL_WIDTH}
          align="center"
          style={[at(rise > 0 ? 0.4 : 0.6, LABEL_WIDTH), { marginBottom: -8 }]}
        >
          <Text
            preset={width < 50 ? 'xxsmall medium' : 'xsmall medium'}
            color="kivoPink"
            background="white"
            numberOfLines={1}
          >
            {label}
          </Text>
        </Stack>
      )}
    </>
  );
}

interface DeviationProps {
  /** Position of the top of this bar. */
  bottom: number;
  value: number;
  maxValue: number;
  /** Height of the area for the bars. */
  height: number;
  color?: Color;
  /** Distance to the neighbouring bar. */
  step?: number;
}

interface DeviationLineProps extends DeviationProps {
  /** Position of the top of the previous bar, if there is one. */
  lastBottom?: number;
  lastValue?: number;
}

/** A line from the previous month to this one, labelled with the change. */
export function DeviationLine({
  lastBottom,
  color = 'primary',
  step = DEFAULT_STEP,
  ...change
}: DeviationLineProps) {
  const label = deviationLabel(change);
  if (!label || lastBottom === undefined || lastBottom === change.bottom) return null;
  return (
    <Slant
      from={{ x: -step, bottom: lastBottom }}
      to={{ x: 0, bottom: change.bottom }}
      color={color}
      label={label}
    />
  );
}

interface DeviationLineExtensionProps extends DeviationProps {
  nextBottom?: number;
  nextValue?: number;
}

/** A line to the next month. It is also shown if there is no room for a label. */
export function DeviationLineExtension({
  bottom,
  nextBottom,
  value,
  nextValue,
  color = 'primary',
  step = DEFAULT_STEP,
}: DeviationLineExtensionProps) {
  if (nextBottom === undefined || nextBottom === bottom) return null;
  if (changePercent(value, nextValue) === undefined) return null;
  return <Slant from={{ x: 0, bottom }} to={{ x: step, bottom: nextBottom }} color={color} />;
}
