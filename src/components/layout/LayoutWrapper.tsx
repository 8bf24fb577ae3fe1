import type { ReactNode, Ref } from 'react';
import { KeyboardAvoidingView, Platform, ScrollView } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import type { Color } from '../../constants/tokens';
import { AboveBar } from '../ui/phoneBar';
import { Stack } from '../ui/Stack';
import { isLowScreen } from '../ui/screenSize';
import { Header, type HeaderProps } from './Header';
import { HeaderModal } from './HeaderModal';
import { ScreenStatusBar } from './ScreenStatusBar';
import { useScrollRest } from './useScrollRest';

type HeaderChoices = Pick<
  HeaderProps,
  | 'landingPage'
  | 'onBackPress'
  | 'hideBack'
  | 'isIconBackground'
  | 'headerRightComponent'
  | 'isAuthenticationFlow'
  | 'showTitle'
  | 'loading'
  | 'backButtonColor'
>;

interface LayoutWrapperProps extends HeaderChoices {
  children?: ReactNode;
  /** Without a title there is no header. */
  title?: string;
  withScroll?: boolean;
  /** Clear of the system's bars. */
  withSafeView?: boolean;
  /** Of the header and the upper part of the screen; what stands lower paints its own ground. */
  background?: Color;
  modal?: boolean;
  /** Of a modal: "share" shows the share button. */
  rightAction?: string;
  onRightAction?: () => unknown;
  onMomentumScrollEnd?: Parameters<typeof useScrollRest>[0];
  stickyHeaderIndices?: number[];
  scrollViewRef?: Ref<ScrollView>;
  withKeyboardAvoidingView?: boolean;
  forceHeaderToFront?: boolean;
}

/** The frame of a screen: its colour, its header, and its content, scrolling or fixed. */
export function LayoutWrapper({
  children,
  title = '',
  withScroll = false,
  withSafeView = false,
  background = 'white',
  modal = false,
  rightAction,
  onRightAction,
  onMomentumScrollEnd,
  stickyHeaderIndices,
  scrollViewRef,
  withKeyboardAvoidingView = false,
  forceHeaderToFront = false,
  isAuthenticationFlow = true,
  showTitle,
  loading,
  backButtonColor,
  ...choices
}: LayoutWrapperProps) {
  const insets = useSafeAreaInsets();
  const rest = useScrollRest(onMomentumScrollEnd);
  // Android lays its keys over the app: there every page ends above them.
  const endsAboveBar = withSafeView || Platform.OS === 'android';
  const room = {
    paddingTop: withSafeView ? insets.top : 0,
    paddingBottom: endsAboveBar ? insets.bottom : 0,
  };
  // Only what scrolls away with the content may say more than its two controls.
  const scrolling = withScroll && { showTitle, loading, backButtonColor };

  const header = title !== '' && (
    <Stack
      background={forceHeaderToFront && !withScroll ? undefined : background}
      style={forceHeaderToFront && !withScroll && { zIndex: 100 }}
    >
      {modal ? (
        <HeaderModal
          rightAction={rightAction}
          onRightAction={onRightAction}
          onBackPress={choices.onBackPress}
        />
      ) : (
        <Header
          {...choices}
          {...scrolling}
          title={title}
          isAuthenticationFlow={isAuthenticationFlow}
          bgColor={choices.landingPage ? background : undefined}
        />
      )}
    </Stack>
  );

  const page = (
    <Stack fill background="white" style={room}>
      <Stack pin="top" height="40%" background={background} />
      <ScreenStatusBar />
      {!withScroll && header}
      <KeyboardAvoidingView
        style={{ flex: 1 }}
        // Android windows keep their height behind the keyboard, so that there every page makes room by itself.
        enabled={withScroll || withKeyboardAvoidingView || Platform.OS === 'android'}
        behavior={isLowScreen ? 'height' : 'padding'}
      >
        {/* Padding doesn't move what is pinned to the bottom: it gets a box that ends above the padding. */}
        <Stack fill>
          {withScroll ? (
            <ScrollView
              ref={scrollViewRef}
              showsVerticalScrollIndicator={false}
              contentInsetAdjustmentBehavior="automatic"
              keyboardShouldPersistTaps="handled"
              stickyHeaderIndices={stickyHeaderIndices}
              contentContainerStyle={{ flexGrow: 1, backgroundColor: '#FFFFFF' }}
              {...rest}
            >
              {header}
              {children}
            </ScrollView>
          ) : (
            children
          )}
        </Stack>
      </KeyboardAvoidingView>
    </Stack>
  );
  return endsAboveBar ? <AboveBar bar="phone">{page}</AboveBar> : page;
}
