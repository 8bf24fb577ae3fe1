import { reaction } from 'mobx';
import { useCallback, useSyncExternalStore } from 'react';

/**
 * Renders the component again when the result of `read` changes. Unlike `useStores`, it also works outside of an
 * `observer`.
 */
export function useObserved<T>(read: () => T): T {
  const subscribe = useCallback((onChange: () => void) => reaction(read, onChange), []);
  return useSyncExternalStore(subscribe, read, read);
}
