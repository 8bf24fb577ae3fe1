// The light player: it runs no expressions that a file may carry.
import lottie from 'lottie-web/build/player/lottie_light';
import { useEffect, useImperativeHandle, useRef } from 'react';
import type { PlayerProps } from './playerTypes';

type Animation = ReturnType<typeof lottie.loadAnimation>;

export default function Player({ address, loop, speed, handle }: PlayerProps) {
  const area = useRef<HTMLDivElement>(null);
  const animation = useRef<Animation>(undefined);
  const wish = useRef<(loaded: Animation) => void>(undefined);

  useEffect(() => {
    if (!area.current) return;
    const loaded = lottie.loadAnimation({ container: area.current, path: address, loop, autoplay: true });
    loaded.setSpeed(speed);
    loaded.addEventListener('DOMLoaded', () => wish.current?.(loaded));
    animation.current = loaded;
    return () => loaded.destroy();
  }, [address, loop, speed]);

  useImperativeHandle(handle, () => {
    function steer(move: (loaded: Animation) => void) {
      wish.current = move;
      if (animation.current?.isLoaded) move(animation.current);
    }
    return {
      play: (from, to) =>
        steer((loaded) =>
          from === undefined || to === undefined ? loaded.play() : loaded.playSegments([from, to], true),
        ),
      pause: () => steer((loaded) => loaded.pause()),
      reset: () => steer((loaded) => loaded.goToAndStop(0)),
    };
  }, []);

  return <div ref={area} aria-hidden style={{ position: 'absolute', inset: 0 }} />;
}
