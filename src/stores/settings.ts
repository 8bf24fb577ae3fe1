import { createStore, withSetters } from './createStore';

export const settings = createStore(
  {
    ...withSetters({
      touchSensorAvailable: false,
      faceSensorAvailable: false,
      biometricSensorAvailable: false,
      biometricEnabled: false,
      notificationPermissionGranted: false,
      kivoPIN: '',
      kivoPINEnabled: false,
      /** A token outlived its person, who signed out offline for instance: the next one would get their messages. */
      isPushTokenLeft: false,
      /** Somebody has logged out, and the phone may still record where its owner drives. */
      isDriverLeft: false,
    }),
    /** Whether anything stands between the app and whoever holds the phone. */
    hasLock(): boolean {
      return this.biometricEnabled || this.kivoPINEnabled;
    },
    /** The phone's own lock stays on for the next person who signs in; the app's PIN doesn't. */
    clear() {
      this.kivoPIN = '';
      this.kivoPINEnabled = false;
    },
  },
  {
    key: 'Settings',
    fields: [
      'touchSensorAvailable',
      'faceSensorAvailable',
      'biometricSensorAvailable',
      'biometricEnabled',
      'notificationPermissionGranted',
      'kivoPIN',
      'kivoPINEnabled',
      'isPushTokenLeft',
      'isDriverLeft',
    ],
  },
);
