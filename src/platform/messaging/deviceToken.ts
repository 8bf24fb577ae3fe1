import { getDevicePushTokenAsync, unregisterForNotificationsAsync } from 'expo-notifications';

/** By which Firebase addresses messages to this phone. */
export const deviceToken = {
  get: async (): Promise<string> => String((await getDevicePushTokenAsync()).data),
  forget: (): Promise<void> => unregisterForNotificationsAsync(),
};
