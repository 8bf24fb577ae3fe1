import { PermissionsAndroid } from 'react-native';
import type { CameraAnswer } from './types';

const question = {
  title: 'App Camera Permission',
  message: 'App needs access to your camera ',
  buttonNeutral: 'Ask Me Later',
  buttonNegative: 'Cancel',
  buttonPositive: 'OK',
};

export async function askForCamera(): Promise<CameraAnswer> {
  const answer = await PermissionsAndroid.request(PermissionsAndroid.PERMISSIONS.CAMERA, question);
  return answer === 'never_ask_again' ? 'blocked' : answer;
}
