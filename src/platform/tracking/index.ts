import { getTrackingPermissionsAsync, requestTrackingPermissionsAsync } from 'expo-tracking-transparency';

/** iOS asks the user before an app may link its data with that of other apps. */
export const tracking = {
  status: async (): Promise<string> => (await getTrackingPermissionsAsync()).status,
  request: async (): Promise<string> => (await requestTrackingPermissionsAsync()).status,
};
