import { ImageManipulator, SaveFormat } from 'expo-image-manipulator';
import { CameraType, launchCameraAsync } from 'expo-image-picker';
import { askForCamera } from './askForCamera';
import { LARGEST, QUALITY } from './types';

/** At most as large as a profile needs it, and upright, whatever way the phone was held. */
async function reduced(uri: string): Promise<string> {
  const whole = await ImageManipulator.manipulate(uri).renderAsync();
  const { width, height } = whole;
  const side = width > height ? { width: LARGEST } : { height: LARGEST };
  const picture =
    Math.max(width, height) > LARGEST
      ? await ImageManipulator.manipulate(whole).resize(side).renderAsync()
      : whole;
  return (await picture.saveAsync({ format: SaveFormat.JPEG, compress: QUALITY })).uri;
}

export const camera = {
  ask: askForCamera,
  /** The address of a new photo on this phone, a small JPEG; nothing when none was taken. */
  async takePhoto(): Promise<string | undefined> {
    const { assets } = await launchCameraAsync({ mediaTypes: ['images'], cameraType: CameraType.front });
    const photo = assets?.[0];
    return photo && reduced(photo.uri);
  },
};
