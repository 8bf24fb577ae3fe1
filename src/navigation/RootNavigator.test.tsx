import { act, render, screen } from '@testing-library/react-native';
import { SafeAreaProvider } from 'react-native-safe-area-context';
import { Text } from '../components/ui/Text';
import { services } from '../services/services';
import { stores } from '../stores/stores';
import { AppNavigator } from './AppNavigator';
import { chooseRoot } from './RootNavigator';

interface Drawn {
  type: unknown;
  props: Record<string, unknown>;
}

const metrics = {
  frame: { x: 0, y: 0, width: 390, height: 844 },
  insets: { top: 0, bottom: 0, left: 0, right: 0 },
};

function mockPage(name: string) {
  return Object.assign(() => <Text>{name}</Text>, { load: () => undefined });
}
jest.mock('./screens', () => ({ screenOf: mockPage }));
jest.mock('./TabNavigator', () => ({ default: mockPage('Tabs') }));
jest.mock('./updates/useStartCheck', () => ({ useStartCheck: () => false }));

const { session } = stores;
const update = (isMandatory: boolean) => ({
  OTAUpdatePayload: { id: 'p2', isMandatory, url: '', signature: '' },
});
const signedIn = { isAuthenticated: true };
const withoutLock = { isBlockedForBiometricRegistration: true };

test.each([
  ['splash', 'a mandatory update waits for the splash', update(true), false],
  ['update', 'and follows it', update(true), true],
  ['update', 'it comes before the lock', { ...signedIn, ...withoutLock, ...update(true) }, true],
  ['lock', 'an optional one does not', { ...signedIn, ...withoutLock, ...update(false) }, true],
  ['signedIn', 'nobody signed in sees the splash', signedIn, false],
  [
    'signedIn',
    'an update once closed stays closed',
    { ...signedIn, ...update(true), didUserIgnoreOtaUpdate: true },
    true,
  ],
  ['signedOut', 'otherwise the landing', {}, true],
])('%s: %s', (root, _, state, isSplashOver) => {
  expect(chooseRoot({ ...session, ...state }, isSplashOver, false)).toBe(root);
});

test('an app that is drawn anew asks for the PIN, however often somebody has signed out', async () => {
  services.nav.closeAllScreens();
  session.setIsAuthenticated(true);
  session.setKivoPINRequired(true);
  render(
    <SafeAreaProvider initialMetrics={metrics}>
      <AppNavigator initialRoute={{ name: 'Loose', screen: 'EnterPIN' }} />
    </SafeAreaProvider>,
  );
  expect(await screen.findByText('EnterPIN')).toBeOnTheScreen();
  expect(screen.queryByText('Tabs')).toBeNull();
  // Whoever signs in after that has passed no PIN page, and meets none.
  act(() => {
    session.setKivoPINRequired(false);
    services.nav.closeAllScreens();
  });
  expect(await screen.findByText('Tabs')).toBeOnTheScreen();
});

test('no swipe closes a page on iPhones, which would ask nobody', async () => {
  services.nav.closeAllScreens();
  session.setIsAuthenticated(true);
  const { UNSAFE_root: root } = render(
    <SafeAreaProvider initialMetrics={metrics}>
      <AppNavigator initialRoute={{ name: 'Loose', screen: 'ForgotPIN' }} />
    </SafeAreaProvider>,
  );
  expect(await screen.findByText('ForgotPIN')).toBeOnTheScreen();
  act(() => services.nav.push('EnterPIN'));
  expect(await screen.findByText('EnterPIN')).toBeOnTheScreen();
  const pages: Drawn[] = root.findAll(
    ({ type, props }: Drawn) => typeof type === 'string' && 'gestureEnabled' in props,
  );
  // The stack, and both pages in it.
  expect(pages.map(({ props }) => props.gestureEnabled)).toEqual([false, false, false]);
});
