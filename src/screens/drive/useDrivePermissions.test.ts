import { act, renderHook } from '@testing-library/react-native';
import { drivePermissions } from '../../platform/telematics/permissions';
import { useDrivePermissions } from './useDrivePermissions';

jest.mock('../../platform/telematics/permissions', () => ({
  drivePermissions: {
    check: jest.fn(async () => false),
    request: jest.fn(async () => 'blocked'),
    openSettings: jest.fn(async () => undefined),
  },
}));

test('the settings open once if the user taps before the app opens them by itself', async () => {
  jest.useFakeTimers();
  const { result } = renderHook(() => useDrivePermissions(() => undefined));
  await act(() => jest.advanceTimersByTimeAsync(1000));
  expect(drivePermissions.openSettings).not.toHaveBeenCalled();
  await act(() => result.current.allow('motion'));
  await act(() => jest.advanceTimersByTimeAsync(10_000));
  expect(drivePermissions.openSettings).toHaveBeenCalledTimes(1);
  jest.useRealTimers();
});
