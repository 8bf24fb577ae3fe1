import type { GestureResponderEvent } from 'react-native';

let height: number | undefined;

/** At which height of the screen something was tapped last. Keys and screen readers have no place to tell. */
export const lastTap = {
  note(event?: Partial<GestureResponderEvent>) {
    height = event?.nativeEvent?.pageY || undefined;
  },
  look: (): number | undefined => height,
  /** Each tap counts for the one page that it leads to. */
  take(): number | undefined {
    const taken = height;
    height = undefined;
    return taken;
  },
};
