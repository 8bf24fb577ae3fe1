import { getCameraPermissionsAsync, requestCameraPermissionsAsync } from 'expo-image-picker';
import type { CameraAnswer } from './types';

/** An iPhone asks once. Whoever has just refused needs nobody to tell them so. */
export async function askForCamera(): Promise<CameraAnswer> {
  const { granted, canAskAgain } = await getCameraPermissionsAsync();
  if (granted) return 'granted';
  if (!canAskAgain) return 'blocked';
  return (await requestCameraPermissionsAsync()).granted ? 'granted' : 'denied';
}
