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
      /**
       * The push token of a signed-out user still has to be deleted, for example after a sign-out without a connection.
       * Otherwise the next user would get their messages.
       */
      isPushTokenLeft: false,
      /** The user who has signed in last. The phone's lock must not open the account of an earlier user. */
      lastUserId: null as string | null,
      /** A user has signed out, but the phone may still record their drives. */
      isDriverLeft: false,
    }),
    hasLock(): boolean {
      return this.biometricEnabled || this.kivoPINEnabled;
    },
    /** Biometrics stay enabled for the next user. The PIN belongs to the user who signs out. */
    clear() {
      this.kivoPIN = '';
      this.kivoPINEnabled = false;
    },
  },
  {
    key: 'Settings',
    lock: ['biometricEnabled', 'kivoPIN', 'kivoPINEnabled', 'lastUserId'],
    fields: [
      'touchSensorAvailable',
      'faceSensorAvailable',
      'biometricSensorAvailable',
      'biometricEnabled',
      'notificationPermissionGranted',
      'kivoPIN',
      'kivoPINEnabled',
      'isPushTokenLeft',
      'lastUserId',
      'isDriverLeft',
    ],
  },
);
