import {
  getBackgroundPermissionsAsync,
  getForegroundPermissionsAsync,
  requestBackgroundPermissionsAsync,
  requestForegroundPermissionsAsync,
} from 'expo-location';
import { AppState } from 'react-native';
import { links } from '../links';
import { motionPermission } from './motionPermission';
import type { DrivePermission, DrivePermissions } from './types';

const checks = {
  /** Drives are noticed while the app is closed, and to the street: "always", and on Android not "approximate". */
  async location(): Promise<boolean> {
    const { android } = await getForegroundPermissionsAsync();
    return android?.accuracy !== 'coarse' && (await getBackgroundPermissionsAsync()).granted;
  },
  motion: motionPermission.check,
};

const requests = {
  /** Neither system grants "always" before it has granted "while in use". */
  async location() {
    if ((await requestForegroundPermissionsAsync()).granted) await requestBackgroundPermissionsAsync();
  },
  motion: motionPermission.request,
};

export const drivePermissions: DrivePermissions = {
  check: (kind) => checks[kind](),
  async request(kind: DrivePermission) {
    // Whatever the system shows takes the app out of the front for as long. Refused before, it shows nothing.
    let wasAsked = false;
    const follow = AppState.addEventListener('change', (state) => {
      wasAsked ||= state !== 'active';
    });
    try {
      await requests[kind]();
    } finally {
      follow.remove();
    }
    if (await checks[kind]()) return 'granted';
    return wasAsked ? 'refused' : 'blocked';
  },
  openSettings: links.openAppSettings,
};
