import { useRef } from 'react';

type Action<A extends unknown[]> = (...args: A) => unknown;

/**
 * Lets no tap through while the promise that the last one returned is pending, so that money never moves twice.
 * Actions that return nothing can follow each other as fast as fingers do.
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
