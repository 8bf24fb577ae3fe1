import { type ComponentType, memo, type Ref, useEffect, useState } from 'react';
import { whenOnline } from '../../platform/connectivity/whenOnline';
import { screenWidth } from '../../platform/screen';
import { Stack } from '../ui/Stack';
import { type AnimationName, animationAddress } from './animationFiles';
import type { PlayerHandle, PlayerProps } from './playerTypes';

let Player: ComponentType<PlayerProps> | undefined;

/** Loads the player with the first animation. If that fails, the animation stays empty and the next one tries again. */
function usePlayer() {
  const [player, setPlayer] = useState(() => Player);
  useEffect(() => {
    if (Player) return;
    whenOnline(() => import('./Player')).then(
      (loaded) => {
        Player = loaded.default;
        setPlayer(() => Player);
      },
      () => undefined,
    );
  }, []);
  return player;
}

interface LottieAnimationProps {
  name: AnimationName;
  width?: number;
  height?: number;
  loop?: boolean;
  speed?: number;
  setLottieRef?: Ref<PlayerHandle>;
}

export const LottieAnimation = memo(function LottieAnimation({
  name,
  width = screenWidth,
  height = screenWidth,
  loop = true,
  speed = 1,
  setLottieRef,
}: LottieAnimationProps) {
  const Player = usePlayer();
  return (
    <Stack width={width} height={height}>
      {Player && <Player address={animationAddress(name)} loop={loop} speed={speed} handle={setLottieRef} />}
    </Stack>
  );
});
