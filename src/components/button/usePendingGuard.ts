import { useRef } from 'react';

type Action<A extends unknown[]> = (...args: A) => unknown;

/**
 * Ignores taps while the promise that the last tap returned is pending, so that a double tap can't move money twice.
 * Actions that return no promise aren't limited.
 */
export function usePendingGuard<A extends unknown[]>(action: Action<A> | undefined): (...args: A) => unknown {
  const isPending = useRef(false);
  return (...args) => {
    if (isPending.current) return undefined;
    const result = action?.(...args);
    if (!(result instanceof Promise)) return result;
    isPending.current = true;
    return result.finally(() => {
      isPending.current = false;
    });
  };
}
