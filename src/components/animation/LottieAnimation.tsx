import { type ComponentType, lazy, memo, type Ref, Suspense } from 'react';
import { whenOnline } from '../../platform/connectivity/whenOnline';
import { screenWidth } from '../../platform/screen';
import { Stack } from '../ui/Stack';
import { type AnimationName, animationAddress } from './animationFiles';
import type { PlayerHandle, PlayerProps } from './playerTypes';

/** No page fails for want of an animation. */
const nothing = { default: () => null };
const Player = lazy<ComponentType<PlayerProps>>(() =>
  whenOnline(() => import('./Player')).catch(() => nothing),
);

interface LottieAnimationProps {
  name: AnimationName;
  width?: number;
  height?: number;
  loop?: boolean;
  speed?: number;
  setLottieRef?: Ref<PlayerHandle>;
}

/** A prepared animation by its name. Its player comes when the first one is shown. */
export const LottieAnimation = memo(function LottieAnimation({
  name,
  width = screenWidth,
  height = screenWidth,
  loop = true,
  speed = 1,
  setLottieRef,
}: LottieAnimationProps) {
  return (
    <Stack width={width} height={height}>
      <Suspense fallback={null}>
        <Player address={animationAddress(name)} loop={loop} speed={speed} handle={setLottieRef} />
      </Suspense>
    </Stack>
  );
});
