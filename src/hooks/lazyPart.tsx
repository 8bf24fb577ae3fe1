import { type ComponentType, lazy, useState } from 'react';
import { whenOnline } from '../platform/connectivity/whenOnline';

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
    loaded = file.default;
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
