import { reaction } from 'mobx';
import { useCallback, useSyncExternalStore } from 'react';

/** For hooks: what they read of the stores redraws any component, an `observer` or not. */
export function useObserved<T>(read: () => T): T {
  const subscribe = useCallback((onChange: () => void) => reaction(read, onChange), []);
  return useSyncExternalStore(subscribe, read, read);
}
