import {
  getBackgroundPermissionsAsync,
  getForegroundPermissionsAsync,
  requestBackgroundPermissionsAsync,
  requestForegroundPermissionsAsync,
} from 'expo-location';
import { AppState, Platform } from 'react-native';
import { links } from '../links';
import { motionPermission } from './motionPermission';
import type { DrivePermission, DrivePermissions } from './types';

const checks = {
  /**
   * Drives are recorded while the app is closed, and need exact positions. So the location has to be allowed "always",
   * and on Android not only "approximate".
   */
  async location(): Promise<boolean> {
    const { android } = await getForegroundPermissionsAsync();
    return android?.accuracy !== 'coarse' && (await getBackgroundPermissionsAsync()).granted;
  },
  motion: motionPermission.check,
};

const requests = {
  /** Both systems only grant "always" after "while in use". */
  async location() {
    if ((await requestForegroundPermissionsAsync()).granted) await requestBackgroundPermissionsAsync();
  },
  motion: motionPermission.request,
};

export const drivePermissions: DrivePermissions = {
  check: (kind) => checks[kind](),
  async request(kind: DrivePermission) {
    // On iOS the system's dialog makes the app inactive. If that doesn't happen, the system has shown none, because the
    // user has refused before.
    let wasDialogShown = false;
    const subscription = AppState.addEventListener('change', (state) => {
      wasDialogShown ||= state !== 'active';
    });
    try {
      await requests[kind]();
    } finally {
      subscription.remove();
    }
    if (await checks[kind]()) return 'granted';
    // Android pauses the app for each request, with or without a dialog.
    return wasDialogShown && Platform.OS !== 'android' ? 'refused' : 'blocked';
  },
  openSettings: links.openAppSettings,
};
