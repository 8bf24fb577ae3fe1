import * as location from 'expo-location';
import { AppState, type AppStateStatus, Platform } from 'react-native';
import { drivePermissions } from './permissions';

jest.mock('expo-location', () => ({
  getForegroundPermissionsAsync: async () => ({}),
  getBackgroundPermissionsAsync: jest.fn(),
  requestForegroundPermissionsAsync: jest.fn(),
}));
jest.mock('../links', () => ({ links: {} }));

test.each([
  ['ios', 'a dialog that the user refuses', true, false, 'refused'],
  ['ios', 'no dialog', false, false, 'blocked'],
  // Android pauses the app with and without a dialog.
  ['android', 'perhaps no dialog', true, false, 'blocked'],
  ['android', 'a dialog in which the user agrees', true, true, 'granted'],
] as const)('%s, %s', async (os, _, isPaused, granted, expected) => {
  jest.replaceProperty(Platform, 'OS', os);
  let changeState: (state: AppStateStatus) => void = () => undefined;
  jest.spyOn(AppState, 'addEventListener').mockImplementation((_event, listener) => {
    changeState = listener;
    return { remove: () => undefined } as ReturnType<typeof AppState.addEventListener>;
  });
  jest.mocked(location.getBackgroundPermissionsAsync).mockResolvedValue({ granted } as never);
  jest.mocked(location.requestForegroundPermissionsAsync).mockImplementation(async () => {
    if (isPaused) for (const state of ['background', 'active'] as const) changeState(state);
    return { granted: false } as never;
  });
  expect(await drivePermissions.request('location')).toBe(expected);
});
