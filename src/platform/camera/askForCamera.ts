import { getCameraPermissionsAsync, requestCameraPermissionsAsync } from 'expo-image-picker';
import type { CameraPermission } from './types';

/** iOS only asks once. "denied" means that the user has refused just now, so no message is needed. */
export async function askForCamera(): Promise<CameraPermission> {
  const { granted, canAskAgain } = await getCameraPermissionsAsync();
  if (granted) return 'granted';
  if (!canAskAgain) return 'blocked';
  return (await requestCameraPermissionsAsync()).granted ? 'granted' : 'denied';
}
