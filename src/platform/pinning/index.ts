import Constants from 'expo-constants';
import { reportCall } from '../outside/outsideCalls';

/**
 * Whether this build pins the keys of its servers. The operating system checks them, because the native project
 * contains them, so nothing has to be started here.
 */
export async function initSslPinning(): Promise<boolean> {
  const hosts: string[] = Constants.expoConfig?.extra?.pinnedHosts ?? [];
  reportCall('pinning', 'init', { hosts });
  return hosts.length > 0;
}
