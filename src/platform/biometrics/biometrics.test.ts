import * as phone from 'expo-local-authentication';
import { biometrics, NONE_ENROLLED } from '.';

jest.mock('expo-local-authentication', () => ({
  ...jest.requireActual('expo-local-authentication'),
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
