import {
  type ComponentType,
  lazy,
  type ReactNode,
  Suspense,
  useCallback,
  useLayoutEffect,
  useState,
} from 'react';
import { whenOnline } from '../platform/connectivity/whenOnline';

/** How many components have loaded since the start. Each new one calls `pendingRedraws`. */
let loadedCount = 0;
const pendingRedraws = new Set<() => void>();

/**
 * A component, usually a screen, whose code is loaded when it is first rendered, or earlier with `load`. React's `lazy`
 * shows the fallback for a moment even if the code is loaded already, so loaded components are rendered directly.
 */
export function lazyComponent<P extends object = object>(
  fetch: () => Promise<{ default: ComponentType<P> }>,
): ComponentType<P> & { load(): void } {
  let loaded: ComponentType<P> | undefined;
  const load = async () => {
    const file = await whenOnline(fetch);
    if (!loaded) {
      loaded = file.default;
      loadedCount += 1;
      for (const redraw of [...pendingRedraws]) redraw();
    }
    return file;
  };
  const Pending = lazy(load) as unknown as ComponentType<P>;
  function LazyComponent(props: P) {
    // Chosen once, because React would unmount the component and lose its state if the type changed.
    const [Chosen] = useState(() => loaded ?? Pending);
    return <Chosen {...props} />;
  }
  return Object.assign(LazyComponent, { load: () => void load().catch(() => undefined) });
}

function RedrawWhenLoaded({ countBefore, redraw }: { countBefore: number; redraw: () => void }) {
  useLayoutEffect(() => {
    pendingRedraws.add(redraw);
    // The code may have loaded between the render and this effect.
    if (loadedCount !== countBefore) redraw();
    return () => void pendingRedraws.delete(redraw);
  }, []);
  return null;
}

interface LazyBoundaryProps {
  fallback?: ReactNode;
  children: ReactNode;
}

/**
 * Shows `fallback` until the lazy components in it have loaded. React keeps a `Suspense` fallback for at least 300 ms,
 * unless its parent renders again. So this component renders again as soon as any code has loaded.
 */
export function LazyBoundary({ fallback, children }: LazyBoundaryProps) {
  const [, setCount] = useState(0);
  const redraw = useCallback(() => setCount((count) => count + 1), []);
  const pending = (
    <>
      <RedrawWhenLoaded countBefore={loadedCount} redraw={redraw} />
      {fallback}
    </>
  );
  return <Suspense fallback={pending}>{children}</Suspense>;
}
