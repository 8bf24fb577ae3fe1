import LottieView from 'lottie-react-native';
import { useImperativeHandle, useRef } from 'react';
import { StyleSheet } from 'react-native';
import type { PlayerProps } from './playerTypes';

/** The native players don't run expressions, which are scripts inside an animation file. */
export default function Player({ address, loop, speed, handle }: PlayerProps) {
  const view = useRef<LottieView>(null);
  const isLoaded = useRef(false);
  const lastCommand = useRef<() => void>(undefined);

  useImperativeHandle(handle, () => {
    function runWhenLoaded(command: () => void) {
      lastCommand.current = command;
      if (isLoaded.current) command();
    }
    return {
      play: (from, to) => runWhenLoaded(() => view.current?.play(from, to)),
      pause: () => runWhenLoaded(() => view.current?.pause()),
      reset: () => runWhenLoaded(() => view.current?.reset()),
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
        lastCommand.current?.();
      }}
      style={StyleSheet.absoluteFill}
    />
  );
}
