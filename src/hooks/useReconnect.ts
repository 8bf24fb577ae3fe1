import { useEffect, useRef } from 'react';
import { onConnectivity } from '../platform/connectivity';

/** After a failure: goes on without being asked, once the connection is back. `isOffline`: it was missing already. */
export function useReconnect(hasFailed: boolean, goOn: () => unknown, isOffline = false): void {
  const latest = useRef(goOn);
  latest.current = goOn;
  useEffect(() => {
    if (!hasFailed) return;
    let wasOffline = isOffline;
    return onConnectivity((isConnected) => {
      if (isConnected && wasOffline) latest.current();
      wasOffline = !isConnected;
    });
  }, [hasFailed]);
}
