import {
  AuthenticationType,
  authenticateAsync,
  getEnrolledLevelAsync,
  SecurityLevel,
  supportedAuthenticationTypesAsync,
} from 'expo-local-authentication';
import { Platform } from 'react-native';
import { whenActive } from '../appState/whenActive';
import { appPlatform } from '../device';
import { splash } from '../splash';

export type BiometryType = 'Biometrics' | 'FaceID' | 'TouchID';

export interface SensorCheck {
  available: boolean;
  biometryType?: BiometryType;
  error?: string;
}

export const NONE_ENROLLED = 'BIOMETRIC_ERROR_NONE_ENROLLED';

/** Leaving the app dismisses the prompt, and Android can report that before it reports that the app isn't in front. */
const LEAVING_MS = 500;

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
    await whenActive();
    // Before Android 9 the prompt is a window of the app itself, which the splash screen hides.
    if (Platform.OS === 'android' && Platform.Version < 28) splash.hide();
    const { success } = await authenticateAsync({ promptMessage: message, disableDeviceFallback: false });
    // Without this, an alert about the dismissed prompt could be requested while the user leaves, and never appear.
    if (!success) await new Promise((resolve) => setTimeout(resolve, LEAVING_MS));
    return success;
  },
};
