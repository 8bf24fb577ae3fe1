import { type ReactNode, type Ref, useEffect, useImperativeHandle, useMemo, useRef, useState } from 'react';
import {
  Animated,
  type GestureResponderHandlers,
  KeyboardAvoidingView,
  PanResponder,
  Platform,
  Pressable,
  StyleSheet,
} from 'react-native';
import { useBackKey } from '../../hooks/useBackKey';
import { useNativeDriver } from '../../platform/motion';
import { screenHeight } from '../../platform/screen';
import { opened } from '../../telemetry/events';
import { lastTap } from '../ui/lastTap';
import { AboveBar, usePhoneBar } from '../ui/phoneBar';
import { Stack } from '../ui/Stack';
import { TouchPause } from '../ui/TouchPause';
import { useTabBarHeight } from '../ui/theme';
import { CLOSED, heightOf, restingPosition, type SnapPoint } from './positions';
import { useLayer } from './SheetHost';
import { useDialogFocus } from './useDialogFocus';

export interface SheetHandle {
  /** `onClosed` is called once, when the sheet has closed for any reason. */
  present(onClosed?: () => void): void;
  dismiss(): void;
  /** An alias of `dismiss`. */
  close(): void;
}

export interface CustomBottomSheetProps {
  bottomSheetModalRef: Ref<SheetHandle>;
  snapPoints: readonly SnapPoint[];
  children?: ReactNode;
  /** Shown behind the whole sheet, including its padding. */
  background?: ReactNode;
  noPadding?: boolean;
  /** `false` keeps the user from closing the sheet in any way. */
  enablePanDownToClose?: boolean;
  /** Called for the phone's back key and for Escape if `enablePanDownToClose` is `false`. */
  onBackPress?: () => void;
  enableHandlePanningGesture?: boolean;
  /** `false` also keeps a tap beside the sheet from closing it. */
  enableContentPanningGesture?: boolean;
  showAboveBottomTabBar?: boolean;
  backdropPointerEvents?: 'auto' | 'none' | 'box-none';
  positionCallback?: (index: number) => void;
  label?: string;
}

const CLOSING_MS = 220;

function report(action: `(KA) ${string}`, additionalData?: Record<string, unknown>) {
  opened(action, additionalData);
}

/**
 * A sheet over its screen and the tab bar. The screen always renders it, and opens it through `bottomSheetModalRef`.
 */
export function CustomBottomSheet({
  bottomSheetModalRef,
  snapPoints,
  children,
  background,
  noPadding = false,
  enablePanDownToClose = true,
  onBackPress,
  enableHandlePanningGesture = true,
  enableContentPanningGesture = true,
  showAboveBottomTabBar = false,
  backdropPointerEvents = 'auto',
  positionCallback,
  label = 'Sheet',
}: CustomBottomSheetProps) {
  const [index, setIndex] = useState(CLOSED);
  const bar = usePhoneBar();
  const navigationBar = Platform.OS === 'android' && !showAboveBottomTabBar ? bar : 0;
  const heights = snapPoints.map((point) => heightOf(point, screenHeight, navigationBar));
  const full = Math.max(...heights);
  /** How far the sheet is moved down from its full height. */
  const offset = useRef(new Animated.Value(0)).current;
  const latest = useRef({ index, heights, positionCallback });
  latest.current = { index, heights, positionCallback };
  const onClosed = useRef<() => void>(undefined);

  const controls = useMemo(() => {
    const offsetOf = (position: number) => {
      const { heights: open } = latest.current;
      return Math.max(...open) - (position === CLOSED ? 0 : open[position]!);
    };
    function moveTo(position: number, isAnimated: boolean) {
      const settle = () => {
        if (latest.current.index === position) return;
        latest.current.index = position;
        setIndex(position);
        report('(KA) bottom sheet onChangeHandler Called', { index: position });
        latest.current.positionCallback?.(position);
        if (position === CLOSED) onClosed.current?.();
      };
      if (!isAnimated) {
        offset.setValue(offsetOf(position));
        return settle();
      }
      const options = { toValue: offsetOf(position), duration: CLOSING_MS, useNativeDriver };
      Animated.timing(offset, options).start(({ finished }) => finished && settle());
    }
    const dismiss = () => latest.current.index !== CLOSED && moveTo(CLOSED, true);
    const present = (whenClosed?: () => void) => {
      onClosed.current = whenClosed;
      moveTo(0, false);
    };
    return { present, dismiss, close: dismiss, moveTo, offsetOf };
  }, [offset]);

  useImperativeHandle(bottomSheetModalRef, () => controls, [controls]);
  useEffect(() => () => offset.stopAnimation(), [offset]);

  const drag = useMemo(
    () =>
      // A list inside the sheet can take over the gesture. The sheet then returns to its last position.
      PanResponder.create({
        onPanResponderTerminate: () => controls.moveTo(latest.current.index, true),
        onMoveShouldSetPanResponder: (_, { dx, dy }) => Math.abs(dy) > 8 && Math.abs(dy) > Math.abs(dx),
        onPanResponderMove: (_, { dy }) =>
          offset.setValue(Math.max(0, controls.offsetOf(latest.current.index) + dy)),
        onPanResponderRelease: (_, { dy, vy }) => {
          const { heights: open, index: from } = latest.current;
          const visible = Math.max(...open) - controls.offsetOf(from) - dy;
          const canClose = enablePanDownToClose;
          controls.moveTo(restingPosition({ heights: open, visible, speed: vy, canClose }), true);
        },
      }).panHandlers,
    [controls, offset, enablePanDownToClose],
  );

  const isOpen = index !== CLOSED;
  useLayer(
    isOpen && (
      <OpenSheet
        {...{ label, offset, full, background, noPadding, showAboveBottomTabBar, backdropPointerEvents }}
        first={heights[0]!}
        current={heights[index]!}
        onBack={() => {
          if (!enablePanDownToClose) return onBackPress?.();
          report('(KA) bottom sheet backHandler dismiss called');
          controls.dismiss();
        }}
        onBackdropPress={enableContentPanningGesture ? controls.dismiss : undefined}
        handleDrag={enableHandlePanningGesture ? drag : undefined}
        contentDrag={enableContentPanningGesture ? drag : undefined}
      >
        {children}
      </OpenSheet>
    ),
  );
  return null;
}

interface OpenSheetProps {
  label: string;
  offset: Animated.Value;
  full: number;
  /** From this height upwards the screen is fully dimmed. */
  first: number;
  /** The visible height. */
  current: number;
  background?: ReactNode;
  noPadding: boolean;
  showAboveBottomTabBar: boolean;
  backdropPointerEvents: 'auto' | 'none' | 'box-none';
  onBack: () => void;
  onBackdropPress?: () => void;
  handleDrag?: GestureResponderHandlers;
  contentDrag?: GestureResponderHandlers;
  children?: ReactNode;
}

function OpenSheet({ label, offset, full, noPadding, children, ...props }: OpenSheetProps) {
  const tabBarHeight = useTabBarHeight();
  const bar = usePhoneBar();
  const { showAboveBottomTabBar: isAboveTabs } = props;
  useBackKey(() => {
    props.onBack();
    return true;
  });
  const dialog = useDialogFocus(props.onBack);
  const opacity = offset.interpolate({
    inputRange: [full - props.first, full],
    outputRange: [1, 0],
    extrapolate: 'clamp',
  });
  return (
    // On phones this moves the sheet above the keyboard.
    <KeyboardAvoidingView
      behavior="height"
      style={[StyleSheet.absoluteFill, { bottom: isAboveTabs ? tabBarHeight : 0 }, styles.area]}
    >
      <Animated.View
        style={[StyleSheet.absoluteFill, styles.dim, { opacity, pointerEvents: props.backdropPointerEvents }]}
      >
        <Pressable
          style={StyleSheet.absoluteFill}
          testID="beside-sheet"
          onPress={(event) => {
            lastTap.note(event);
            props.onBackdropPress?.();
          }}
          aria-hidden
          tabIndex={-1}
        />
        <TouchPause />
      </Animated.View>
      <Animated.View
        ref={dialog}
        tabIndex={-1}
        role="dialog"
        aria-modal
        // The escape gesture of VoiceOver, which has no other way to close the sheet.
        onAccessibilityEscape={props.onBack}
        aria-label={label}
        style={[styles.sheet, { height: full, transform: [{ translateY: offset }] }]}
      >
        {!!props.background && <Stack pin="all">{props.background}</Stack>}
        <Stack center height={24} {...props.handleDrag}>
          <Stack width={36} height={4} radius="br100" background="grey50" />
        </Stack>
        <Stack
          fill
          px={noPadding ? undefined : 's4'}
          pb={isAboveTabs ? 0 : bar}
          mb={full - props.current}
          {...props.contentDrag}
        >
          <AboveBar bar={isAboveTabs ? 'tabs' : 'phone'}>{children}</AboveBar>
        </Stack>
        <TouchPause />
      </Animated.View>
    </KeyboardAvoidingView>
  );
}

const styles = StyleSheet.create({
  area: { overflow: 'hidden', pointerEvents: 'box-none' },
  dim: { backgroundColor: 'rgba(0, 0, 0, 0.5)' },
  sheet: {
    position: 'absolute',
    left: 0,
    right: 0,
    bottom: 0,
    maxHeight: '94%',
    backgroundColor: '#FFFFFF',
    borderTopLeftRadius: 24,
    borderTopRightRadius: 24,
    overflow: 'hidden',
    outlineWidth: 0,
  },
});
