import { getDevicePushTokenAsync, unregisterForNotificationsAsync } from 'expo-notifications';

/** The token with which Firebase sends messages to this phone. */
export const deviceToken = {
  get: async (): Promise<string> => String((await getDevicePushTokenAsync()).data),
  forget: (): Promise<void> => unregisterForNotificationsAsync(),
};
