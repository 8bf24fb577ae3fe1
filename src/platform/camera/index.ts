import { ImageManipulator, SaveFormat } from 'expo-image-manipulator';
import { CameraType, launchCameraAsync } from 'expo-image-picker';
import { Platform } from 'react-native';
import { androidBuild } from '../device/androidBuild';
import { askForCamera } from './askForCamera';
import { LARGEST, QUALITY } from './types';

/** Profile pictures don't need more than `LARGEST` pixels. Rendering also applies the photo's rotation. */
async function toSmallJpeg(uri: string): Promise<string> {
  const original = await ImageManipulator.manipulate(uri).renderAsync();
  const { width, height } = original;
  const side = width > height ? { width: LARGEST } : { height: LARGEST };
  const picture =
    Math.max(width, height) > LARGEST
      ? await ImageManipulator.manipulate(original).resize(side).renderAsync()
      : original;
  return (await picture.saveAsync({ format: SaveFormat.JPEG, compress: QUALITY })).uri;
}

/** Up to Android 9, the camera only stores its picture for apps that may write to the storage. Lenders' apps may not. */
const isForbidden = androidBuild.isPlayLender && Number(Platform.Version) < 29;

export const camera = {
  isAvailable: !isForbidden,
  ask: askForCamera,
  /** Resolves with the URI of a small JPEG, or `undefined` if the user has cancelled. */
  async takePhoto(): Promise<string | undefined> {
    const { assets } = await launchCameraAsync({ mediaTypes: ['images'], cameraType: CameraType.front });
    const photo = assets?.[0];
    return photo && toSmallJpeg(photo.uri);
  },
};
