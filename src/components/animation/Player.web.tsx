// The light build of the player can't run expressions, which are scripts inside an animation file.
import lottie from 'lottie-web/build/player/lottie_light';
import { useEffect, useImperativeHandle, useRef } from 'react';
import type { PlayerProps } from './playerTypes';

type Animation = ReturnType<typeof lottie.loadAnimation>;

export default function Player({ address, loop, speed, handle }: PlayerProps) {
  const area = useRef<HTMLDivElement>(null);
  const animation = useRef<Animation>(undefined);
  const lastCommand = useRef<(loaded: Animation) => void>(undefined);

  useEffect(() => {
    if (!area.current) return;
    const loaded = lottie.loadAnimation({ container: area.current, path: address, loop, autoplay: true });
    loaded.setSpeed(speed);
    loaded.addEventListener('DOMLoaded', () => lastCommand.current?.(loaded));
    animation.current = loaded;
    return () => loaded.destroy();
  }, [address, loop, speed]);

  useImperativeHandle(handle, () => {
    function runWhenLoaded(command: (loaded: Animation) => void) {
      lastCommand.current = command;
      if (animation.current?.isLoaded) command(animation.current);
    }
    return {
      play: (from, to) =>
        runWhenLoaded((loaded) =>
          from === undefined || to === undefined ? loaded.play() : loaded.playSegments([from, to], true),
        ),
      pause: () => runWhenLoaded((loaded) => loaded.pause()),
      reset: () => runWhenLoaded((loaded) => loaded.goToAndStop(0)),
    };
  }, []);

  return <div ref={area} aria-hidden style={{ position: 'absolute', inset: 0 }} />;
}
