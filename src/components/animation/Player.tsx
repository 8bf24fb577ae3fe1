import LottieView from 'lottie-react-native';
import { StyleSheet } from 'react-native';
import type { PlayerProps } from './playerTypes';

/** The phones' players run no expressions that a file may carry. */
export default function Player({ address, loop, speed, handle }: PlayerProps) {
  return (
    <LottieView
      ref={handle as React.Ref<LottieView>}
      source={{ uri: address }}
      autoPlay
      loop={loop}
      speed={speed}
      resizeMode="contain"
      cacheComposition
      style={StyleSheet.absoluteFill}
    />
  );
}
