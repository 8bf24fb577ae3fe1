import NetInfo from '@react-native-community/netinfo';
import { within } from '../../utils/within';

/** A phone that can't say where it stands must not hold up a call for ever. */
const SAY_MS = 3000;

export const isConnected = async (): Promise<boolean> =>
  (await within(SAY_MS, () => NetInfo.fetch()))?.isConnected === true;

/** Calls back with each change, and once at the start. Returns the way to stop. */
export const onConnectivity = (listener: (connected: boolean) => void): (() => void) =>
  NetInfo.addEventListener((state) => state.isConnected !== null && listener(state.isConnected));
