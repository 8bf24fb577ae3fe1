import NetInfo from '@react-native-community/netinfo';

export const isConnected = async (): Promise<boolean> => (await NetInfo.fetch()).isConnected === true;

/** Calls back with each change, and once at the start. Returns the way to stop. */
export const onConnectivity = (listener: (connected: boolean) => void): (() => void) =>
  NetInfo.addEventListener((state) => state.isConnected !== null && listener(state.isConnected));
