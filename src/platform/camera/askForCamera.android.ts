import { PermissionsAndroid } from 'react-native';
import type { CameraPermission } from './types';

const dialog = {
  title: 'App Camera Permission',
  message: 'App needs access to your camera ',
  buttonNeutral: 'Ask Me Later',
  buttonNegative: 'Cancel',
  buttonPositive: 'OK',
};

export async function askForCamera(): Promise<CameraPermission> {
  const result = await PermissionsAndroid.request(PermissionsAndroid.PERMISSIONS.CAMERA, dialog);
  return result === 'never_ask_again' ? 'blocked' : result;
}
