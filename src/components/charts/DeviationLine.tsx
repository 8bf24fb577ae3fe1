import type { ViewStyle } from 'react-native';
import type { Color } from '../../constants/tokens';
import { windowWidth } from '../../platform/screen';
import { Stack } from '../ui/Stack';
import { Text } from '../ui/Text';
import { DashedLine } from './DashedLine';
import { changePercent, deviationLabel, lineAngle } from './deviation';

const LABEL = 64;

/** How far neighbouring bars are assumed to stand apart where nobody has measured it. */
const STEP = Math.round((windowWidth - 150 - 25) / 5);

interface End {
  /** From the middle of the column that the line stands in. */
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
        // Nearer to the lower bar, where there is room above it.
        <Stack width={LABEL} align="center" style={[at(rise > 0 ? 0.4 : 0.6, LABEL), { marginBottom: -8 }]}>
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
  /** Height of this bar's top. */
  bottom: number;
  value: number;
  maxValue: number;
  /** Of the whole chart's bars. */
  height: number;
  color?: Color;
  /** Distance to the neighbouring bar. */
  step?: number;
}

interface DeviationLineProps extends DeviationProps {
  /** Of the month before, if there is one. */
  lastBottom?: number;
  lastValue?: number;
}

/** Leads from the month before to this one and says how large the change is. */
export function DeviationLine({ lastBottom, color = 'primary', step = STEP, ...change }: DeviationLineProps) {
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

/** Leads on to the next month, also where a change is too low on the chart for a label. */
export function DeviationLineExtension({
  bottom,
  nextBottom,
  value,
  nextValue,
  color = 'primary',
  step = STEP,
}: DeviationLineExtensionProps) {
  if (nextBottom === undefined || nextBottom === bottom) return null;
  if (changePercent(value, nextValue) === undefined) return null;
  return <Slant from={{ x: 0, bottom }} to={{ x: step, bottom: nextBottom }} color={color} />;
}
