import { type ReactNode, useMemo, useRef } from 'react';
import { Animated, PanResponder, type StyleProp, type ViewStyle } from 'react-native';

interface DragableViewProps {
  children?: ReactNode;
  style?: StyleProp<ViewStyle>;
  initialX?: number;
  initialY?: number;
}

export function DragableView({ children, style, initialX = 0, initialY = 0 }: DragableViewProps) {
  const position = useRef(new Animated.ValueXY({ x: initialX, y: initialY })).current;
  const { panHandlers } = useMemo(
    () =>
      PanResponder.create({
        onMoveShouldSetPanResponder: (_, { dx, dy }) => Math.hypot(dx, dy) > 4,
        onPanResponderGrant: () => position.extractOffset(),
        onPanResponderMove: (_, { dx, dy }) => position.setValue({ x: dx, y: dy }),
        onPanResponderRelease: () => position.flattenOffset(),
      }),
    [position],
  );
  return (
    <Animated.View
      {...panHandlers}
      style={[
        { position: 'absolute', alignItems: 'center', justifyContent: 'center', zIndex: 10 },
        style,
        { transform: position.getTranslateTransform() },
      ]}
    >
      {children}
    </Animated.View>
  );
}
