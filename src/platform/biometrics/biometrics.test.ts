import * as phone from 'expo-local-authentication';
import { Platform } from 'react-native';
import { splash } from '../splash';
import { biometrics, NONE_ENROLLED } from '.';

jest.mock('expo-local-authentication', () => ({
  ...jest.requireActual('expo-local-authentication'),
  authenticateAsync: async () => ({ success: true }),
  getEnrolledLevelAsync: jest.fn(),
  supportedAuthenticationTypesAsync: jest.fn(async () => [2]),
}));

test('a phone with only a passcode can lock the app', async () => {
  const level = jest.mocked(phone.getEnrolledLevelAsync);
  level.mockResolvedValue(phone.SecurityLevel.SECRET);
  expect(await biometrics.check()).toEqual({ available: true, biometryType: 'FaceID' });
  level.mockResolvedValue(phone.SecurityLevel.NONE);
  expect(await biometrics.check()).toEqual({ available: false, error: NONE_ENROLLED });
});

test('the splash closes for a prompt that is a window of the app, and stays for one of the system', async () => {
  const hide = jest.spyOn(splash, 'hide').mockReturnValue();
  jest.replaceProperty(Platform, 'OS', 'android');
  for (const version of [27, 28]) {
    jest.spyOn(Platform, 'Version', 'get').mockReturnValue(version);
    await biometrics.prompt('Unlock');
  }
  expect(hide).toHaveBeenCalledTimes(1);
  jest.restoreAllMocks();
});
