import { createBottomTabNavigator } from '@react-navigation/bottom-tabs';
import { createNavigationContainerRef, NavigationContainer } from '@react-navigation/native';
import { createNativeStackNavigator } from '@react-navigation/native-stack';
import { act, render, screen } from '@testing-library/react-native';
import { createRef } from 'react';
import { CustomBottomSheet, type SheetHandle } from '../components/sheet/CustomBottomSheet';
import { hideToast, toast } from '../components/toast/showToast';
import { type ShowResult, useResult } from '../components/toast/useResult';
import { Text } from '../components/ui/Text';
import { useLater } from '../hooks/useLater';
import { services } from '../services/services';
import { PageFrame, TabPageFrame } from './PageFrame';

const Root = createNativeStackNavigator();
const Tabs = createBottomTabNavigator();
const nav = createNavigationContainerRef<Record<string, object | undefined>>();
const sheet = createRef<SheetHandle>();
let home: ReturnType<typeof useLater>;
let showResult: ShowResult;

function Home() {
  home = useLater();
  showResult = useResult();
  return (
    <CustomBottomSheet bottomSheetModalRef={sheet} snapPoints={[300]}>
      <Text>Pay your dues?</Text>
    </CustomBottomSheet>
  );
}
const Empty = () => null;
const App = () => (
  <Tabs.Navigator screenLayout={({ children }) => <TabPageFrame>{children}</TabPageFrame>}>
    <Tabs.Screen name="Home" component={Home} />
    <Tabs.Screen name="Feed" component={Empty} />
  </Tabs.Navigator>
);

beforeEach(() => {
  jest.useFakeTimers();
  render(
    <NavigationContainer ref={nav}>
      <Root.Navigator screenLayout={({ children }) => <PageFrame>{children}</PageFrame>}>
        <Root.Screen name="App" component={App} />
        <Root.Screen name="Account" component={Empty} />
      </Root.Navigator>
    </NavigationContainer>,
  );
});
afterEach(() => jest.useRealTimers());

const wait = (ms: number) => act(() => jest.advanceTimersByTime(ms));
const open = (name: string) => act(() => nav.navigate(name));
const back = () => act(() => nav.goBack());

test('a sheet that a tab has opened is visible only while that tab is open', () => {
  act(() => sheet.current!.present());
  expect(screen.getByText('Pay your dues?')).toBeVisible();
  open('Feed');
  expect(screen.getByText('Pay your dues?', { includeHiddenElements: true })).not.toBeVisible();
  open('Home');
  expect(screen.getByText('Pay your dues?')).toBeVisible();
});

test('a delayed navigation waits while its screen is covered, can be cancelled, and is dropped when the screen unmounts', () => {
  const move = jest.fn();
  act(() => home.later(move, 2000));
  open('Account');
  wait(3000);
  expect(move).not.toHaveBeenCalled();
  back();
  expect(move).toHaveBeenCalledTimes(1);

  act(() => home.later(move, 2000));
  act(() => home.cancel());
  wait(3000);
  act(() => home.later(move, 2000));
  screen.unmount();
  wait(3000);
  home.later(move);
  expect(move).toHaveBeenCalledTimes(1);
});

const close = () => screen.unmount();
function signOut() {
  services.nav.closeAllScreens();
  close();
}
test.each([
  ['on its screen if that comes back to the front', [back], 'screen'],
  ['in a toast if its screen closes first', [close], 'toast'],
  ['to nobody after a sign-out', [signOut], undefined],
  ['only on its screen if that closes afterwards', [back, close], 'screen'],
])('a result that arrives on a covered screen is shown %s', (_, steps, place) => {
  hideToast();
  const show = jest.fn();
  open('Account');
  act(() => showResult(show, { message: '$30.00 Sent' }));
  expect(show).not.toHaveBeenCalled();
  for (const step of steps) step();
  expect(show).toHaveBeenCalledTimes(place === 'screen' ? 1 : 0);
  expect(toast.get()?.message).toBe(place === 'toast' ? '$30.00 Sent' : undefined);
});
