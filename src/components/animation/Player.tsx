import LottieView from 'lottie-react-native';
import { useImperativeHandle, useRef } from 'react';
import { StyleSheet } from 'react-native';
import type { PlayerProps } from './playerTypes';

/** The phones' players run no expressions that a file may carry. */
export default function Player({ address, loop, speed, handle }: PlayerProps) {
  const view = useRef<LottieView>(null);
  const isLoaded = useRef(false);
  const wish = useRef<() => void>(undefined);

  useImperativeHandle(handle, () => {
    function steer(move: () => void) {
      wish.current = move;
      if (isLoaded.current) move();
    }
    return {
      play: (from, to) => steer(() => view.current?.play(from, to)),
      pause: () => steer(() => view.current?.pause()),
      reset: () => steer(() => view.current?.reset()),
    };
  }, []);

  return (
    <LottieView
      ref={view}
      source={{ uri: address }}
      autoPlay
      loop={loop}
      speed={speed}
      resizeMode="contain"
      cacheComposition
      onAnimationLoaded={() => {
        isLoaded.current = true;
        wish.current?.();
      }}
      style={StyleSheet.absoluteFill}
    />
  );
}
