import { type Permission, PermissionsAndroid, Platform } from 'react-native';

const MOTION = 'android.permission.ACTIVITY_RECOGNITION' as Permission;

/** Before Android 10, apps didn't need a permission for motion data. */
const isAlwaysGranted = Number(Platform.Version) < 29;

export const motionPermission = {
  check: async (): Promise<boolean> => isAlwaysGranted || PermissionsAndroid.check(MOTION),
  request: (): Promise<unknown> => PermissionsAndroid.request(MOTION),
};
