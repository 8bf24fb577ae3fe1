import {
  AuthenticationType,
  authenticateAsync,
  getEnrolledLevelAsync,
  SecurityLevel,
  supportedAuthenticationTypesAsync,
} from 'expo-local-authentication';
import { appPlatform } from '../device';

export type BiometryType = 'Biometrics' | 'FaceID' | 'TouchID';

export interface SensorCheck {
  available: boolean;
  biometryType?: BiometryType;
  error?: string;
}

export const NONE_ENROLLED = 'BIOMETRIC_ERROR_NONE_ENROLLED';

export const biometrics = {
  /**
   * Phones with only a passcode count as well. Otherwise somebody could get in by turning off biometrics for the app.
   */
  async check(): Promise<SensorCheck> {
    if ((await getEnrolledLevelAsync()) === SecurityLevel.NONE)
      return { available: false, error: NONE_ENROLLED };
    const types = await supportedAuthenticationTypesAsync();
    const isFace = types.includes(AuthenticationType.FACIAL_RECOGNITION);
    return {
      available: true,
      biometryType: appPlatform === 'android' ? 'Biometrics' : isFace ? 'FaceID' : 'TouchID',
    };
  },
  async prompt(message: string): Promise<boolean> {
    return (await authenticateAsync({ promptMessage: message, disableDeviceFallback: false })).success;
  },
};
