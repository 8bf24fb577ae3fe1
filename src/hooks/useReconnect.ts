import { useEffect, useRef } from 'react';
import { onConnectivity } from '../platform/connectivity';

/**
 * Calls `retry` when the connection returns after a failure. `isOffline` means that the phone was offline when the
 * request failed. Otherwise the connection has to be lost and return first.
 */
export function useReconnect(hasFailed: boolean, retry: () => unknown, isOffline = false): void {
  const latest = useRef(retry);
  latest.current = retry;
  useEffect(() => {
    if (!hasFailed) return;
    let wasOffline = isOffline;
    return onConnectivity((isConnected) => {
      if (isConnected && wasOffline) latest.current();
      wasOffline = !isConnected;
    });
  }, [hasFailed]);
}
