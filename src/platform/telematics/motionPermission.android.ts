import { type Permission, PermissionsAndroid, Platform } from 'react-native';

const MOTION = 'android.permission.ACTIVITY_RECOGNITION' as Permission;

/** Older phones let every app know whether somebody walks or drives. */
const isFree = Number(Platform.Version) < 29;

export const motionPermission = {
  check: async (): Promise<boolean> => isFree || PermissionsAndroid.check(MOTION),
  request: (): Promise<unknown> => PermissionsAndroid.request(MOTION),
};
