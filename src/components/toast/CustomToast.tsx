import { observer } from 'mobx-react-lite';
import { useEffect, useRef, useState } from 'react';
import { Animated, Platform } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { useNativeDriver } from '../../platform/motion';
import { RoundedTick } from '../icons/svgImages';
import { Announcement } from '../ui/Announcement';
import { Press } from '../ui/Press';
import { Stack } from '../ui/Stack';
import { Text } from '../ui/Text';
import { hideToast, type ToastRequest, toast } from './showToast';

const DISPLAY_MS = 4000;

/**
 * The distance from the status bar. It leaves room for "Back" and "Help": a tap on a covered button would only close the
 * toast. Over pictures these buttons are lower than in a usual header.
 */
const TOP = 72;

const looks = {
  success: { size: 'body', lines: 3 },
  successWithTick: { size: 'body', lines: 3 },
  error: { size: 'body', lines: undefined },
  errorSmallText: { size: 'small', lines: undefined },
  info: { size: 'body', lines: undefined },
} as const;

function Toast({ type = 'info', message, onPress }: ToastRequest) {
  const { size, lines } = looks[type];
  const isError = type === 'error' || type === 'errorSmallText';
  return (
    <Press
      row
      align="center"
      gap="s3"
      p="s4"
      background="dark"
      radius="br40"
      shadow="sh20"
      bounce={false}
      role="alert"
      // On phones `Announcement` announces the message. With `aria-live`, Android would read it twice.
      aria-live={Platform.OS !== 'web' ? undefined : isError ? 'assertive' : 'polite'}
      onPress={() => {
        hideToast();
        onPress?.();
      }}
    >
      {type === 'successWithTick' && <RoundedTick />}
      <Text preset={size} color="white" numberOfLines={lines} shrink>
        {message}
      </Text>
      <Announcement>{message}</Announcement>
    </Press>
  );
}

/** Shows all toasts, above every screen. */
export const CustomToast = observer(function CustomToast() {
  const request = toast.get();
  /** Still holds a toast that has ended, until it has faded out. */
  const [shown, setShown] = useState(request);
  const { top } = useSafeAreaInsets();
  const rise = useRef(new Animated.Value(0)).current;

  useEffect(() => {
    const move = (toValue: number) => Animated.timing(rise, { toValue, duration: 180, useNativeDriver });
    if (!request) {
      move(0).start(({ finished }) => finished && setShown(undefined));
      return;
    }
    setShown(request);
    rise.setValue(0);
    move(1).start();
    if (request.autoHide === false) return;
    const timer = setTimeout(hideToast, request.displayTime ?? DISPLAY_MS);
    return () => clearTimeout(timer);
  }, [request, rise]);

  if (!shown) return null;
  const translateY = rise.interpolate({ inputRange: [0, 1], outputRange: [-24, 0] });
  return (
    <Stack pin="top" px="s4" style={{ top: top + TOP, pointerEvents: request ? 'box-none' : 'none' }}>
      <Animated.View style={{ opacity: rise, transform: [{ translateY }] }}>
        {/* Screen readers only announce new elements, so each toast has to be one, even with the same message. */}
        <Toast key={shown.id} {...shown} />
      </Animated.View>
    </Stack>
  );
});
