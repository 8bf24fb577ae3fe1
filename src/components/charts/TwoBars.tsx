/*
 * Compares two payments, with bars that lie side by side in `BarChartThick` and below each other
 * in `HorizontalChart`. Both charts size their bars with `shareOf`, so the larger value fills the
 * available length and the other is in proportion. Both pass a change only for the second bar, and
 * `Amount` shows it in brackets.
 */
import { type Color, radii } from '../../constants/tokens';
import { screenWidth } from '../../platform/screen';
import { currencyFormatted } from '../../utils/money';
import { Stack } from '../ui/Stack';
import { Text } from '../ui/Text';
import { DashedLine } from './DashedLine';

export interface Bar {
  value: number;
  label?: string;
  backgroundColor?: Color;
}

interface TwoBarsProps {
  /** Length of the longer bar. */
  height?: number;
  /** `data1` is the earlier payment, `data2` the latest one. */
  data1: Bar;
  data2: Bar;
  /** By how much the latest payment is higher. */
  changedAmount?: number | string;
}

/**
 * 88.5 next to 94.5 gives about 0.94, and 94.5 gives 1. If both are 0, dividing by 1 gives 0
 * instead of NaN.
 */
const shareOf = ({ value }: Bar, other: Bar) => value / (Math.max(value, other.value) || 1);

/**
 * `undefined` means the earlier payment. The latest one gets at least 0, which keeps its stronger
 * text but shows no brackets. Strings are converted, and text that is no number shows no brackets
 * either.
 */
const Amount = ({ bar, changedAmount }: { bar: Bar; changedAmount?: number | string }) => (
  <Text preset={changedAmount === undefined ? 'xsmall' : 'xsmall medium'} align="center">
    {currencyFormatted(bar.value)}
    {!!Number(changedAmount) && (
      <>
        {' ('}
        <Text color="red30">{currencyFormatted(changedAmount, false, true)}</Text>)
      </>
    )}
  </Text>
);

/**
 * A screen of 375 leaves 145 for the longer bar, even if `height` is 200. The axis is at 80
 * because that is the width of the captions, where the bars begin.
 */
export function HorizontalChart({ height = 200, data1, data2, changedAmount }: TwoBarsProps) {
  // On small phones the captions and amounts need the rest of the width.
  const length = Math.min(height, screenWidth - 230);
  const row = (bar: Bar, other: Bar, change?: number | string) => (
    <Stack row align="center">
      <Text preset={change === undefined ? 'xsmall' : 'xsmall medium'} width={80} pr="s2" align="right">
        {bar.label}
      </Text>
      <Stack
        height={50}
        width={length * shareOf(bar, other)}
        background={bar.backgroundColor}
        style={{ borderTopRightRadius: radii.br40, borderBottomRightRadius: radii.br40 }}
      />
      <Stack shrink ml="s2">
        <Amount bar={bar} changedAmount={change} />
      </Stack>
    </Stack>
  );
  return (
    <Stack py="s2" gap="s2">
      {row(data1, data2)}
      {row(data2, data1, changedAmount ?? 0)}
      <Stack
        width={0.5}
        background="rgba(0, 0, 0, 0.8)"
        style={{ position: 'absolute', left: 80, top: 0, bottom: 0 }}
      />
    </Stack>
  );
}

const BAR = 80;
/**
 * Bars and captions are in separate rows. They line up because both use this width.
 */
const COLUMN = 120;

interface BarChartThickProps extends TwoBarsProps {
  /** If set, a line marks the height of the earlier bar. */
  level?: unknown;
}

/**
 * `level` is only a switch, and its value is not used for the position. The line is at the top of
 * the earlier bar: with a height of 160 and payments of 88.5 and 94.5, at about 150.
 */
export function BarChartThick({ height = 200, data1, data2, changedAmount, level }: BarChartThickProps) {
  // `other` only sets the scale. Both calls compare the same pair, so the two columns share one
  // scale.
  const column = (bar: Bar, other: Bar, change?: number | string) => (
    <Stack width={COLUMN} align="center" justify="end">
      <Stack mb="s1">
        <Amount bar={bar} changedAmount={change} />
      </Stack>
      <Stack
        width={BAR}
        height={height * shareOf(bar, other)}
        background={bar.backgroundColor}
        style={{ borderTopLeftRadius: radii.br40, borderTopRightRadius: radii.br40 }}
      />
    </Stack>
  );
  return (
    <Stack align="center">
      <Stack row align="end">
        {column(data1, data2)}
        {column(data2, data1, changedAmount ?? 0)}
        {!!level && (
          <Stack pin="bottom" style={{ left: -16, right: -16 }}>
            <DashedLine bottom={height * shareOf(data1, data2)} />
          </Stack>
        )}
      </Stack>
      <Stack row mt="s2">
        {[data1, data2].map(({ label }, index) => (
          <Text key={index} preset={index ? 'small medium' : 'small'} align="center" width={COLUMN}>
            {label}
          </Text>
        ))}
      </Stack>
    </Stack>
  );
}
