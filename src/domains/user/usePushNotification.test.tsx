import { act, renderHook } from '@testing-library/react-native';
import { AppState, type AppStateStatus } from 'react-native';
import type { NextPage } from '../../constants/routes';
import type { NotificationPermission } from '../../platform/messaging/types';
import { services } from '../../services/services';
import { stores } from '../../stores/stores';
import * as telemetry from '../../telemetry/PushEvent';
import { usePushNotification } from './usePushNotification';

let mockIsFocused = true;
let mockStatus: NotificationPermission['status'] = 'denied';
const mockOpen = jest.fn(async (_url: string) => undefined);
const mockOpenSettings = jest.fn(async () => undefined);
jest.mock('@react-navigation/native', () => ({
  ...jest.requireActual('@react-navigation/native'),
  useIsFocused: () => mockIsFocused,
}));
jest.mock('../../platform/messaging', () => ({
  messaging: {
    checkPermission: async () => ({ status: mockStatus }),
    requestPermission: async () => ({ status: mockStatus }),
  },
}));
jest.mock('../../platform/links', () => ({
  links: { open: (url: string) => mockOpen(url), openAppSettings: () => mockOpenSettings() },
}));

const next: NextPage = { path: 'PreAuth', screen: 'VerifyIdentity' };
const replace = jest.spyOn(services.nav, 'replace').mockImplementation(() => undefined);
const report = jest.spyOn(telemetry, 'PushEvent').mockImplementation(() => undefined);
const onGranted = jest.fn();
let changeState: (state: AppStateStatus) => void;

beforeEach(() => {
  jest.useFakeTimers();
  jest.clearAllMocks();
  mockIsFocused = true;
  mockStatus = 'denied';
  AppState.currentState = 'active';
  jest.spyOn(AppState, 'addEventListener').mockImplementation((_, listener) => {
    changeState = listener as typeof changeState;
    return { remove: () => undefined } as ReturnType<typeof AppState.addEventListener>;
  });
});
afterEach(() => jest.useRealTimers());

const wait = (ms = 2000) => act(() => jest.advanceTimersByTimeAsync(ms));
async function open(route: NextPage | null = next) {
  const page = renderHook(() => usePushNotification(route ?? undefined, onGranted));
  await wait(0);
  return page;
}

test('if messages are already allowed, the screen closes by itself and opens the saved link once', async () => {
  mockStatus = 'granted';
  stores.global.setDeepLink('kivo://feed');
  // During a sign-up the link stays saved, because it may belong to the last user.
  const signUp = await open();
  await wait();
  signUp.unmount();
  expect(stores.global.deepLink).toBe('kivo://feed');
  replace.mockClear();
  stores.session.setIsAuthenticated(true);
  stores.settings.setKivoPINEnabled(true);
  const { result } = await open();
  await wait(1999);
  expect(result.current.loading).toBe(true);
  expect(replace).not.toHaveBeenCalled();
  await wait(1);
  expect(replace.mock.calls).toEqual([['PreAuth', { screen: 'VerifyIdentity' }]]);
  expect(mockOpen.mock.calls).toEqual([['kivo://feed']]);
  expect(stores.global.deepLink).toBeUndefined();
  expect(stores.settings.notificationPermissionGranted).toBe(true);
});

test('without a next screen it stays open', async () => {
  mockStatus = 'granted';
  await open(null);
  await wait(5000);
  expect(replace).not.toHaveBeenCalled();
});

test('a screen that is covered before the delay ends opens nothing until it is in front again', async () => {
  mockStatus = 'granted';
  const { rerender, unmount } = await open();
  await wait(1000);
  mockIsFocused = false;
  rerender(undefined);
  await wait(5000);
  expect(replace).not.toHaveBeenCalled();
  mockIsFocused = true;
  rerender(undefined);
  await wait(1999);
  unmount();
  await wait(5000);
  expect(replace).not.toHaveBeenCalled();
});

test('after a visit to the phone settings the screen closes only if messages are allowed now', async () => {
  const { result } = await open();
  expect(result.current.loading).toBe(false);
  for (const status of ['denied', 'granted'] as const) {
    mockStatus = status;
    act(() => {
      changeState('background');
      changeState('active');
    });
    await wait(0);
    await wait();
    expect(replace).toHaveBeenCalledTimes(status === 'granted' ? 1 : 0);
  }
});

test.each([
  ['granted', 'handleAllowPushNotificationPrimary', { position: 'PN Permissions Screen' }, false, false],
  ['blocked', 'handleAllowPushNotificationPrimary', undefined, true, false],
  ['denied', 'handleAllowPushNotificationPrimary', undefined, false, true],
  [
    'granted',
    'handleAllowPushNotificationInBottomSheet',
    { position: 'PN Permissions Log out Bottomsheet' },
    false,
    false,
  ],
  ['denied', 'handleAllowPushNotificationInBottomSheet', undefined, true, false],
] as const)('permission "%s" after %s', async (status, button, additionalData, opensSettings, opensSheet) => {
  const { result } = await open();
  const sheet = { present: jest.fn(), dismiss: jest.fn() };
  result.current.bottomSheetModalRef.current = sheet;
  mockStatus = status;
  await act(() => result.current[button]());
  expect(onGranted).toHaveBeenCalledTimes(additionalData ? 1 : 0);
  expect(mockOpenSettings).toHaveBeenCalledTimes(opensSettings ? 1 : 0);
  expect(sheet.present).toHaveBeenCalledTimes(opensSheet ? 1 : 0);
  if (additionalData) {
    expect(report).toHaveBeenCalledWith(expect.objectContaining({ additionalData }), { iterable: true });
  }
  // This also holds on systems whose permission dialog doesn't put the app in the background.
  await wait();
  expect(replace).toHaveBeenCalledTimes(additionalData ? 1 : 0);
});
