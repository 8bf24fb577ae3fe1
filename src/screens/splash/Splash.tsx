import { useEffect, useState } from 'react';
import { Animated, Easing, StyleSheet, View, type ViewProps } from 'react-native';
import { Path, Svg } from '../../components/icons/shapes';
import { useNativeDriver } from '../../platform/motion';
import { report } from '../../telemetry/events';

/** The web page shows the same star before any script runs. Change both together. */
const STAR = 'M32 0c2 20 12 30 32 32-20 2-30 12-32 32-2-20-12-30-32-32 20-2 30-12 32-32z';

const Star = () => (
  <Svg width={72} height={72} viewBox="0 0 64 64">
    <Path d={STAR} fill="#FFFFFF" />
  </Svg>
);

/** The star without its animation. It covers screens that are still rendering. */
export const SplashCover = ({ onLayout }: Pick<ViewProps, 'onLayout'>) => (
  <View onLayout={onLayout} style={[StyleSheet.absoluteFill, styles.page]}>
    <Star />
  </View>
);

export default function Splash() {
  const [turn] = useState(() => new Animated.Value(0));
  useEffect(() => {
    report('opened', '(KA) Opened Splash Screen');
    Animated.timing(turn, {
      toValue: 1,
      duration: 1600,
      easing: Easing.inOut(Easing.cubic),
      useNativeDriver,
    }).start();
  }, []);
  const rotate = turn.interpolate({ inputRange: [0, 1], outputRange: ['0deg', '180deg'] });
  const scale = turn.interpolate({ inputRange: [0, 0.5, 1], outputRange: [1, 1.25, 1] });
  return (
    <Animated.View style={styles.page}>
      <Animated.View style={{ transform: [{ rotate }, { scale }] }}>
        <Star />
      </Animated.View>
    </Animated.View>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, alignItems: 'center', justifyContent: 'center', backgroundColor: '#000000' },
});
