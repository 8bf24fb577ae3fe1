/*
 * Draws slices as a ring and keeps track of which one is selected. `DonutChart` holds the
 * selection together with the data it was made for, and `Ring` does the geometry, the drawing and
 * the presses. A press is turned into a slice label, which goes up through `onChoose` and comes
 * back down as `chosen`. If the amounts add up to zero, a plain grey ring is drawn and presses do
 * nothing.
 */
import { useState } from 'react';
import type { GestureResponderEvent } from 'react-native';
import { screenWidth } from '../../platform/screen';
import { currencyFormatted, inWholeDollars } from '../../utils/money';
import { Circle, Path, Svg } from '../icons/shapes';
import { Press } from '../ui/Press';
import { Stack } from '../ui/Stack';
import { Text } from '../ui/Text';
import { arcsOf, captionPosition, type DonutSlice, sliceAt, sumOf, wedge } from './donut';

interface LegendProps {
  left: number;
  top: number;
  label: string;
  value: number;
  maxWidth: number;
}

/**
 * The label lies over the chart, so it must let presses through to the slices beneath it.
 */
const Legend = ({ left, top, label, value, maxWidth }: LegendProps) => (
  <Stack
    role="status"
    px="s2"
    py="s1"
    radius="br20"
    background="rgba(255, 255, 255, 0.94)"
    shadow="sh10"
    style={{ position: 'absolute', left, top, maxWidth, pointerEvents: 'none' }}
  >
    <Text preset="small medium" color="secondary" numberOfLines={1}>
      {label}
    </Text>
    <Text>{currencyFormatted(value)}</Text>
  </Stack>
);

interface DonutChartProps {
  size?: number;
  data?: readonly DonutSlice[];
  /**
   * Shown as given and not added up from `data`, so the caller has to keep the two in step.
   */
  total?: number;
  /** Shown after the total, as in "$50/$200". */
  denominator?: number;
  /**
   * Only "inflow" changes the caption to money received. Without a status the caption speaks of
   * money spent, and on a card the status is ignored.
   */
  inOutFlowStatus?: 'inflow' | 'outFlow';
  /** "pc111" is the small chart on a card, which shows the budget of a month. */
  type?: string;
  /** 1 to 12. */
  month?: number;
}

/** Width of a label on a card. */
const CARD_LABEL_WIDTH = 105;

/** Empty if the number is no month. */
const nameOfMonth = (month: number) =>
  month >= 1 && month <= 12
    ? new Date(2024, month - 1, 1).toLocaleDateString('en-US', { month: 'long' })
    : '';

/** Browsers report the position of a press in other fields than phones. */
function pressedPoint({ nativeEvent }: GestureResponderEvent): readonly [number, number] {
  const { offsetX, offsetY } = nativeEvent as unknown as { offsetX?: number; offsetY?: number };
  // An offset of 0 is a valid position at the edge, so `??` is needed here: `||` would discard it.
  return [offsetX ?? nativeEvent.locationX, offsetY ?? nativeEvent.locationY];
}

/** Amounts by category as a ring, with their total in the middle. A press on a slice shows its label. */
export function DonutChart({ data, ...props }: DonutChartProps) {
  // New data clears the selected slice.
  const [shown, setShown] = useState({ data, chosen: undefined as string | undefined });
  // Setting state while rendering makes React render again at once, and the comparison then holds,
  // so this does not loop. Arrays are compared by identity: a parent that builds a new array on
  // each render also clears the selection each time.
  if (shown.data !== data) setShown({ data, chosen: undefined });
  // The render that notices the new data still has the old state, so the old label is ignored
  // here.
  const chosen = shown.data === data ? shown.chosen : undefined;
  if (!data?.length) return null;
  return (
    <Ring {...props} data={data} chosen={chosen} onChoose={(label) => setShown({ data, chosen: label })} />
  );
}

interface RingProps extends DonutChartProps {
  data: readonly DonutSlice[];
  chosen?: string;
  onChoose: (label: string) => void;
}

function Ring({
  size = 268,
  data,
  total = 0,
  denominator = 0,
  inOutFlowStatus,
  type,
  month = 0,
  chosen,
  onChoose,
}: RingProps) {
  const isOnCard = type === 'pc111';
  // The drawing is 40 units wider than the chart and is scaled down to `size`, which leaves a
  // margin for the thick stroke of the selected slice. A size of 268 gives a canvas of 308, a
  // centre of 154, a radius of 124 and a hole of 94.
  const canvas = size + 40;
  const [centre, radius] = [canvas / 2, size / 2 - 10];
  const hole = radius - (isOnCard ? 20 : 30);
  const arcs = arcsOf(data);
  // This is -1 while nothing is selected, so `active` falls back to the first slice on a card and
  // to none elsewhere. Slices are found by label, so labels have to differ within one chart.
  const chosenIndex = arcs.findIndex(({ label }) => label === chosen);
  const active = arcs[chosenIndex] ?? (isOnCard ? arcs[0] : undefined);
  const isEmpty = sumOf(data) === 0;
  // Converts drawing units to layout units. The hole of 94 becomes about 81.8 at a size of 268,
  // which is what presses and the text in the middle are measured with.
  const unit = size / canvas;

  function press(event: GestureResponderEvent) {
    // For a press that hits no slice, the remainder below wraps around: with three slices, -1
    // leads to 0 and 2 leads back to 0.
    if (isEmpty) return;
    // Screen readers and keyboards press the middle of the chart. Each press then selects the next slice.
    const next =
      sliceAt(arcs, size, hole * unit, pressedPoint(event)) ?? arcs[(chosenIndex + 1) % arcs.length]!;
    onChoose(next.label);
  }

  const caption = isOnCard
    ? `${nameOfMonth(month)} Budget`
    : inOutFlowStatus === 'inflow'
      ? 'Total amount received'
      : 'Total amount spent';
  // On a card this is the distance from the left edge of a centred chart to the right edge of the
  // screen: with a screen of 390 and a size of 180, it is 285.
  const room = isOnCard ? { room: (screenWidth + size) / 2, width: CARD_LABEL_WIDTH } : { room: screenWidth };
  return (
    <Stack size={size}>
      <Press
        bounce={false}
        label={`${caption}: ${inWholeDollars(total)}${isOnCard ? '' : ` of ${inWholeDollars(denominator)}`}`}
        onPress={press}
        size={size}
      >
        <Stack style={{ pointerEvents: 'none' }}>
          <Svg width={size} height={size} viewBox={`0 0 ${canvas} ${canvas}`}>
            {isEmpty ? (
              <Circle cx={centre} cy={centre} r={radius} fill="none" stroke="#F1F6F9" strokeWidth={40} />
            ) : (
              <>
                {arcs.map((arc, index) => {
                  // Later paths are painted over earlier ones, so the last slice would cover the
                  // stroke of a selected first slice. It is turned back a little to make room.
                  // Other selected slices don't need this for their last neighbour.
                  const isLastBeforeActive = chosenIndex === 0 && index > 0 && index === arcs.length - 1;
                  const turned = isLastBeforeActive ? { ...arc, rotation: arc.rotation - 3 } : arc;
                  return (
                    <Path
                      key={index}
                      d={wedge(centre, size / 2, turned)}
                      fill={arc.color}
                      stroke={index === chosenIndex ? arc.color : 'none'}
                      strokeWidth={14}
                    />
                  );
                })}
                <Circle cx={centre} cy={centre} r={hole} fill="#fff" stroke="#fff" />
              </>
            )}
          </Svg>
        </Stack>
      </Press>
      <Stack pin="all" center style={{ pointerEvents: 'none' }} aria-hidden>
        <Stack align="center" width={2 * hole * unit - 16}>
          <Text numberOfLines={1} adjustsFontSizeToFit align="center">
            <Text preset={isOnCard ? 'xsmall semiBold' : 'h3'}>{inWholeDollars(total)}</Text>
            {!isOnCard && <Text preset="small">/{inWholeDollars(denominator)}</Text>}
          </Text>
          <Text preset="small" color="secondary" align="center">
            {caption}
          </Text>
        </Stack>
      </Stack>
      {active && !isEmpty && (
        <Legend
          {...captionPosition(active, { size, ...room })}
          {...active}
          maxWidth={isOnCard ? CARD_LABEL_WIDTH + 10 : 200}
        />
      )}
    </Stack>
  );
}
