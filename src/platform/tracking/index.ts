import { getTrackingPermissionsAsync, requestTrackingPermissionsAsync } from 'expo-tracking-transparency';

/** Whether the person lets other apps' data be linked with ours. */
export const tracking = {
  status: async (): Promise<string> => (await getTrackingPermissionsAsync()).status,
  request: async (): Promise<string> => (await requestTrackingPermissionsAsync()).status,
};
