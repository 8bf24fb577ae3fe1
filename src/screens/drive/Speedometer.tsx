/*
 * Draws the driving score as a dial with an arc, a needle and the score in figures below.
 * `Speedometer` derives all sizes from the screen height and passes them down, so the parts shrink
 * together. Only the coloured arc is animated by this code; the figures take the final score at
 * once. `scoreType` sets the wording and text colour, while the arc's colour follows the score.
 */
import { useEffect, useRef, useState } from 'react';
import { Animated, Easing } from 'react-native';
import { arcPath } from '../../components/charts/arc';
import { Path, Svg } from '../../components/icons/shapes';
import { CustomImage } from '../../components/image/CustomImage';
import { pictureAddress } from '../../components/image/pictureAddress';
import { Stack } from '../../components/ui/Stack';
import { Text } from '../../components/ui/Text';
import { screenHeight } from '../../platform/screen';
import { getTextColor } from './bands';
import { arcColor, needleAngle } from './dial';

interface SpeedometerProps {
  speedValue?: number | null;
  scoreType?: string;
}

/**
 * The largest dial. `STROKE` is the arc's thickness at this size and shrinks in proportion on
 * smaller dials.
 */
const MAX_SIZE = 270;
const STROKE = 25;
/** The ends of the arc, in degrees clockwise from its top. */
const [START, END] = [-120, 120];
const TURN_MS = 1000;
/** The percentage at which the arc starts its animation. */
const FIRST_PERCENT = 30;

const BOX_HEIGHT = screenHeight / 3.3;
/** The height of the texts under the dial. On low screens only the dial shrinks, so that they stay readable. */
const TEXTS_HEIGHT = 82;
const HUB_SIZE = 22;

/** Animates a number to `value`, first from `FIRST_PERCENT`. */
function useAnimatedNumber(value: number): number {
  // `shown` mirrors the animated value in React state, because the arc's path has to be computed
  // again in a render for each new value.
  const [shown, setShown] = useState(FIRST_PERCENT);
  const animated = useRef(new Animated.Value(FIRST_PERCENT)).current;
  useEffect(() => {
    const listener = animated.addListener((now) => setShown(now.value));
    const easing = Easing.inOut(Easing.quad);
    // The native driver stays off since the value feeds JavaScript through the listener, not a
    // native style. On a later change the animation continues from the current number, not from
    // 30.
    Animated.timing(animated, { toValue: value, duration: TURN_MS, easing, useNativeDriver: false }).start();
    return () => animated.removeListener(listener);
  }, [value, animated]);
  return shown;
}

function Arc({ score, size, stroke }: { score: number; size: number; stroke: number }) {
  // Rounding before animating means that a change from 71.2 to 71.4 doesn't start a new animation.
  const percent = useAnimatedNumber(Math.round(score));
  const line = { fill: 'none', strokeWidth: stroke, strokeLinecap: 'round' } as const;
  // A stroke is centred on its path, so half of it lies outside the radius. At size 270 the radius
  // is 122.5, and 12.5 of stroke on top reaches the edge, 135, without being cut off.
  const radius = (size - stroke) / 2;
  // Maps a percentage to an end angle and clamps it to 0 to 100, so the arc never runs past its
  // track. For 50 the end is -120 + 240 * 50 / 100 = 0, the top of the dial.
  const arc = (share: number) =>
    arcPath(size / 2, radius, START, START + ((END - START) * Math.min(100, Math.max(0, share))) / 100);
  return (
    <Svg width={size} height={size} viewBox={`0 0 ${size} ${size}`}>
      <Path {...line} d={arc(100)} stroke="#E5E7EB" />
      <Path {...line} d={arc(percent)} stroke={arcColor(score)} />
    </Svg>
  );
}

/** Without rotation, the needle points down. */
const Needle = ({ angle, length }: { angle: number; length: number }) => (
  <Stack pin="all" center>
    <Stack size={length * 2} align="center" style={{ transform: [{ rotate: `${angle}deg` }] }}>
      <Stack width={6} height={length} background="#333" radius="br10" style={{ marginTop: length }} />
    </Stack>
    <Stack pin="all" center>
      <Stack size={HUB_SIZE} radius="br100" background="#D9D9D9" center>
        <Stack size={8} radius="br100" background="#333" />
      </Stack>
    </Stack>
  </Stack>
);

/** `speedValue` is the driving score, from 0 to 100. */
export function Speedometer({ speedValue = 22, scoreType = 'POOR' }: SpeedometerProps) {
  // The default of 22 applies only to `undefined`; `null` passes through it and becomes 0 here.
  const score = speedValue ?? 0;
  // The largest dial whose lower texts still fit the box. They start at half the dial plus half
  // the hub, so at a screen height of 660 the box is 200 and the room 2 * (200 - 82 - 11) = 214.
  // The texts then start at 118 and end at 200, exactly the bottom.
  const room = 2 * (BOX_HEIGHT - TEXTS_HEIGHT - HUB_SIZE / 2);
  const size = Math.min(MAX_SIZE, room);
  const stroke = (STROKE * size) / MAX_SIZE;
  const color = getTextColor(scoreType);
  // The width and height of the scale picture, which is centred over the arc and needle.
  const scale = size * 0.62;
  return (
    <Stack
      align="center"
      height={BOX_HEIGHT}
      role="img"
      aria-label={`Your driving score is ${Math.round(score)}, ${scoreType}`}
    >
      <Stack size={size}>
        <Arc score={score} size={size} stroke={stroke} />
        <Needle angle={needleAngle(score)} length={size * 0.27} />
        <Stack pin="all" center style={{ pointerEvents: 'none' }}>
          <CustomImage
            source={pictureAddress('kivo-app/images/speedometer-up.svg')}
            style={{ width: scale, height: scale }}
          />
        </Stack>
      </Stack>
      <Stack align="center" style={{ position: 'absolute', top: size / 2 + HUB_SIZE / 2 }}>
        <Text color={color} preset="semiBold" style={{ fontSize: 36, lineHeight: 42 }}>
          {Math.round(score)}
        </Text>
        <Text preset="xsmall">Your driving score is</Text>
        <Text preset="small medium" color={color}>
          {scoreType}
        </Text>
      </Stack>
    </Stack>
  );
}
