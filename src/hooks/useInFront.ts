import { NavigationContext } from '@react-navigation/native';
import { type ContextType, useCallback, useContext, useSyncExternalStore } from 'react';

export type Page = ContextType<typeof NavigationContext>;

export function useIsPageInFront(page: Page): boolean {
  const subscribe = useCallback(
    (onChange: () => void) => {
      const unsubscribes = [page?.addListener('focus', onChange), page?.addListener('blur', onChange)];
      return () => {
        for (const unsubscribe of unsubscribes) unsubscribe?.();
      };
    },
    [page],
  );
  const read = () => page?.isFocused() ?? true;
  return useSyncExternalStore(subscribe, read, read);
}

/** Whether no other screen covers the one that contains this component. Always true outside of screens. */
export const useInFront = (): boolean => useIsPageInFront(useContext(NavigationContext));
