import NetInfo from '@react-native-community/netinfo';
import { within } from '../../utils/within';

/** Some phones can't tell whether they are online. Requests must not wait for that forever. */
const MAX_WAIT_MS = 3000;

export const isConnected = async (): Promise<boolean> =>
  (await within(MAX_WAIT_MS, () => NetInfo.fetch()))?.isConnected === true;

/** Calls `listener` at once and after each change. Returns a function that stops it. */
export const onConnectivity = (listener: (connected: boolean) => void): (() => void) =>
  NetInfo.addEventListener((state) => state.isConnected !== null && listener(state.isConnected));
