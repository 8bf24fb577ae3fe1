import { NavigationContext } from '@react-navigation/native';
import { type ContextType, useCallback, useContext, useSyncExternalStore } from 'react';

export type Page = ContextType<typeof NavigationContext>;

export function useIsPageInFront(page: Page): boolean {
  const follow = useCallback(
    (changed: () => void) => {
      const stops = [page?.addListener('focus', changed), page?.addListener('blur', changed)];
      return () => {
        for (const stop of stops) stop?.();
      };
    },
    [page],
  );
  const read = () => page?.isFocused() ?? true;
  return useSyncExternalStore(follow, read, read);
}

/** Whether no other page covers the one that this is on. What is on no page is always in front. */
export const useInFront = (): boolean => useIsPageInFront(useContext(NavigationContext));
