import type { GestureResponderEvent } from 'react-native';

let height: number | undefined;

/** The vertical position of the last tap. Key presses and screen readers report none. */
export const lastTap = {
  note(event?: Partial<GestureResponderEvent>) {
    height = event?.nativeEvent?.pageY || undefined;
  },
  peek: (): number | undefined => height,
  /** Only the first page that opens after a tap uses its position. */
  take(): number | undefined {
    const taken = height;
    height = undefined;
    return taken;
  },
};
