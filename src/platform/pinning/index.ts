import Constants from 'expo-constants';
import { tell } from '../outside/tell';

/**
 * Whether this build knows the keys of its servers. The phone's system checks them by itself from the first request
 * on, as the generated project tells it to: there is nothing left to start.
 */
export async function initSslPinning(): Promise<boolean> {
  const hosts: string[] = Constants.expoConfig?.extra?.pinnedHosts ?? [];
  tell('pinning', 'init', { hosts });
  return hosts.length > 0;
}
