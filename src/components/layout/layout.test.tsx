import { NavigationRouteContext } from '@react-navigation/native';
import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { BackHandler, DeviceEventEmitter, Platform, StyleSheet, View } from 'react-native';
import { SafeAreaInsetsContext } from 'react-native-safe-area-context';
import { services } from '../../services/services';
import { stores } from '../../stores/stores';
import { BackButton } from './BackButton';
import { HeaderRight, kindOf } from './HeaderRight';
import { LandingHeader } from './LandingHeader';
import { LayoutWrapper } from './LayoutWrapper';
import { headingLines } from './PageHeading';
import { bottomRoom, StickyFooter } from './StickyFooter';

const at = (name: string, element: React.JSX.Element) =>
  render(
    <NavigationRouteContext value={{ key: name, name, params: undefined }}>{element}</NavigationRouteContext>,
  );

afterEach(() => jest.restoreAllMocks());

test.each([
  ['HelpAndSupport', true, 'none'],
  ['CameraPreview', true, 'none'],
  ['PhoneNumber', undefined, 'login'],
  ['PhoneNumber', true, 'help'],
  ['Account', true, 'settings'],
  ['IDInsurance', true, 'settings'],
  ['Home', true, 'help'],
] as const)('%s (authentication flow: %s) offers %s', (route, flow, kind) => {
  expect(kindOf(route, flow)).toBe(kind);
});

test.each([
  [false, 'Loose', { screen: 'HelpAndSupport', params: { returnScreen: 'Home' } }],
  [true, 'HelpAndSupport', { returnScreen: 'Home' }],
] as const)('help opens in a stack that exists, lock set-up: %s', (isBlocked, name, params) => {
  const push = jest.spyOn(services.nav, 'push').mockImplementation(() => undefined);
  act(() => stores.session.setIsBlockedForBiometricRegistration(isBlocked));
  at('Home', <HeaderRight />);
  fireEvent.press(screen.getByRole('button', { name: 'Help' }));
  expect(push).toHaveBeenCalledWith(name, params);
});

test('the unread badge follows the user record', () => {
  render(<LandingHeader title="Kivo" />);
  expect(screen.getByRole('button', { name: 'Notifications' })).toBeOnTheScreen();
  act(() => stores.user.setUserDetail({ unreadNotificationCount: 3 }));
  expect(screen.getByRole('button', { name: 'Notifications, 3 unread' })).toHaveTextContent('3');
});

test('the back button runs its own action, the back key always goes back', () => {
  const pop = jest.spyOn(services.nav, 'pop').mockImplementation(() => undefined);
  const keys: Parameters<typeof BackHandler.addEventListener>[1][] = [];
  jest.spyOn(BackHandler, 'addEventListener').mockImplementation((_, handler) => {
    keys.push(handler);
    return { remove: () => keys.splice(keys.indexOf(handler), 1) };
  });
  const onPress = jest.fn();
  at('Email', <BackButton onPress={onPress} />);
  fireEvent.press(screen.getByRole('button', { name: 'Back' }));
  expect(onPress).toHaveBeenCalledTimes(1);
  expect(pop).not.toHaveBeenCalled();
  expect(keys[0]?.({} as never)).toBe(true);
  expect(pop).toHaveBeenCalledTimes(1);
  screen.unmount();
  expect(keys).toHaveLength(0);
});

test('a screen shows a header only with a title, and its text only when it scrolls', () => {
  render(<LayoutWrapper landingPage />);
  expect(screen.queryByRole('button')).toBeNull();
  screen.rerender(<LayoutWrapper title="Receipt" showTitle />);
  expect(screen.getByRole('button', { name: 'Back' })).toBeOnTheScreen();
  expect(screen.queryByText('Receipt')).toBeNull();
  screen.rerender(<LayoutWrapper title="Receipt" showTitle withScroll />);
  expect(screen.getByText('Receipt')).toBeOnTheScreen();
});

type Element = ReturnType<typeof screen.getByTestId>;

/** Native views around an element, nearest first. */
function boxesAround({ parent }: Element): Element[] {
  if (!parent) return [];
  return typeof parent.type === 'string' ? [parent, ...boxesAround(parent)] : boxesAround(parent);
}

test.each([{ withScroll: true }, { withKeyboardAvoidingView: true }])(
  'a footer at the bottom moves above the keyboard, %j',
  async (layout) => {
    render(
      <LayoutWrapper {...layout}>
        <View testID="footer" style={{ position: 'absolute', bottom: 0 }} />
      </LayoutWrapper>,
    );
    const boxes = boxesAround(screen.getByTestId('footer'));
    const page = boxes.find(({ props }) => props.onLayout && !props.onScroll)!;
    const keyboard = { duration: 0, easing: 'keyboard', endCoordinates: { screenY: 500, height: 300 } };
    await act(async () => {
      fireEvent(page, 'layout', { persist() {}, nativeEvent: { layout: { y: 0, height: 800 } } });
      DeviceEventEmitter.emit('keyboardWillShow', keyboard);
    });
    const paddings = boxes.map(({ props }) => StyleSheet.flatten(props.style)?.paddingBottom || 0);
    expect(paddings[0]).toBe(0);
    expect(paddings).toContain(300);
  },
);

test.each([
  ['ios', 667, 's4'],
  ['ios', 668, 's10'],
  ['android', 668, 's6'],
])('on %s, with a screen of %d points, a footer leaves %s below', (system, height, room) => {
  expect(bottomRoom(system, height)).toBe(room);
});

test.each([
  ['ios', true, 40],
  ['ios', false, 40],
  ['android', true, 24 + 34],
  ['android', false, 24 + 34],
] as const)(
  'on %s a footer leaves room for the phone’s bar once, in the safe area: %s',
  (system, withSafeView, room) => {
    jest.replaceProperty(Platform, 'OS', system);
    render(
      <SafeAreaInsetsContext value={{ top: 47, bottom: 34, left: 0, right: 0 }}>
        <LayoutWrapper withSafeView={withSafeView}>
          <StickyFooter>
            <View testID="button" />
          </StickyFooter>
        </LayoutWrapper>
      </SafeAreaInsetsContext>,
    );
    const rooms = boxesAround(screen.getByTestId('button')).map(
      ({ props }) => StyleSheet.flatten(props.style)?.paddingBottom || 0,
    );
    expect(rooms.reduce((sum, below) => sum + below, 0)).toBe(room);
  },
);

test('a reversed heading is a grey caption over a large line', () => {
  expect(headingLines({ reverseTitleOrder: true })).toMatchObject({
    title: { preset: 'body', color: 'secondary' },
    subTitle: { preset: 'h1' },
  });
  expect(headingLines({ compact: true, subtitleSmall: true })).toMatchObject({
    title: { preset: 'text40 semiBold' },
    subTitle: { preset: 'small', color: 'secondary' },
  });
});
