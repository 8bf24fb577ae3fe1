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

const WHOLE = 270;
const STROKE = 25;
/** The arc's ends, in degrees from its top. */
const [START, END] = [-120, 120];
const TURN_MS = 1000;
/** Where the arc stands when the dial appears. */
const FIRST = 30;

const BOX = screenHeight / 3.3;
/** Of the score and its band, which stay readable on low screens: there the dial shrinks. */
const TEXTS = 82;
const HUB = 22;

/** A number on its way to its value. */
function useTurning(value: number): number {
  const [shown, setShown] = useState(FIRST);
  const moving = useRef(new Animated.Value(FIRST)).current;
  useEffect(() => {
    const listener = moving.addListener((now) => setShown(now.value));
    const easing = Easing.inOut(Easing.quad);
    Animated.timing(moving, { toValue: value, duration: TURN_MS, easing, useNativeDriver: false }).start();
    return () => moving.removeListener(listener);
  }, [value, moving]);
  return shown;
}

function Arc({ score, size, stroke }: { score: number; size: number; stroke: number }) {
  const percent = useTurning(Math.round(score));
  const line = { fill: 'none', strokeWidth: stroke, strokeLinecap: 'round' } as const;
  const radius = (size - stroke) / 2;
  const arc = (share: number) =>
    arcPath(size / 2, radius, START, START + ((END - START) * Math.min(100, Math.max(0, share))) / 100);
  return (
    <Svg width={size} height={size} viewBox={`0 0 ${size} ${size}`}>
      <Path {...line} d={arc(100)} stroke="#E5E7EB" />
      <Path {...line} d={arc(percent)} stroke={arcColor(score)} />
    </Svg>
  );
}

/** Points down before it is turned. */
const Needle = ({ angle, length }: { angle: number; length: number }) => (
  <Stack pin="all" center>
    <Stack size={length * 2} align="center" style={{ transform: [{ rotate: `${angle}deg` }] }}>
      <Stack width={6} height={length} background="#333" radius="br10" style={{ marginTop: length }} />
    </Stack>
    <Stack pin="all" center>
      <Stack size={HUB} radius="br100" background="#D9D9D9" center>
        <Stack size={8} radius="br100" background="#333" />
      </Stack>
    </Stack>
  </Stack>
);

/** The driving score, from 0 to 100, on a dial. */
export function Speedometer({ speedValue = 22, scoreType = 'POOR' }: SpeedometerProps) {
  const score = speedValue ?? 0;
  const room = 2 * (BOX - TEXTS - HUB / 2);
  const size = Math.min(WHOLE, room);
  const stroke = (STROKE * size) / WHOLE;
  const color = getTextColor(scoreType);
  const scale = size * 0.62;
  return (
    <Stack
      align="center"
      height={BOX}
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
      <Stack align="center" style={{ position: 'absolute', top: size / 2 + HUB / 2 }}>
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
