import {
  AuthenticationType,
  authenticateAsync,
  hasHardwareAsync,
  isEnrolledAsync,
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
  async check(): Promise<SensorCheck> {
    if (!(await hasHardwareAsync())) return { available: false, error: 'BIOMETRIC_ERROR_NO_HARDWARE' };
    const types = await supportedAuthenticationTypesAsync();
    const isFace = types.includes(AuthenticationType.FACIAL_RECOGNITION);
    const biometryType = appPlatform === 'android' ? 'Biometrics' : isFace ? 'FaceID' : 'TouchID';
    if (!(await isEnrolledAsync())) return { available: false, error: NONE_ENROLLED };
    return { available: true, biometryType };
  },
  /** Asks for a finger, a face or the phone's own code. */
  async prompt(message: string): Promise<boolean> {
    return (await authenticateAsync({ promptMessage: message, disableDeviceFallback: false })).success;
  },
};
