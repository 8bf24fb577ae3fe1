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

/** How many parts have come, and who waits for the next. */
let come = 0;
const waiting = new Set<() => void>();

/**
 * A page, or a large part of one, in a file of its own, which comes with its first use, or earlier with `load`. One that
 * is here already is drawn at once: whatever waits, however shortly, shows an empty place first.
 */
export function lazyPart<P extends object = object>(
  fetch: () => Promise<{ default: ComponentType<P> }>,
): ComponentType<P> & { load(): void } {
  let loaded: ComponentType<P> | undefined;
  const load = async () => {
    const file = await whenOnline(fetch);
    if (!loaded) {
      loaded = file.default;
      come += 1;
      for (const draw of [...waiting]) draw();
    }
    return file;
  };
  const Waiting = lazy(load) as unknown as ComponentType<P>;
  function Part(props: P) {
    // Chosen once: another component in its place would begin anew.
    const [Chosen] = useState(() => loaded ?? Waiting);
    return <Chosen {...props} />;
  }
  return Object.assign(Part, { load: () => void load().catch(() => undefined) });
}

function Awaiting({ since, draw }: { since: number; draw: () => void }) {
  useLayoutEffect(() => {
    waiting.add(draw);
    // It may have come while this was drawn.
    if (come !== since) draw();
    return () => void waiting.delete(draw);
  }, []);
  return null;
}

interface PartPlaceProps {
  fallback?: ReactNode;
  children: ReactNode;
}

/**
 * Around parts that may have to come first. React leaves an empty place empty for 300 ms, however early its part is here,
 * unless something else draws it anew.
 */
export function PartPlace({ fallback, children }: PartPlaceProps) {
  const [, setTimes] = useState(0);
  const draw = useCallback(() => setTimes((times) => times + 1), []);
  const instead = (
    <>
      <Awaiting since={come} draw={draw} />
      {fallback}
    </>
  );
  return <Suspense fallback={instead}>{children}</Suspense>;
}
