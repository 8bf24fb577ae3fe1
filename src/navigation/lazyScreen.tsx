import { type ComponentType, lazy, useState } from 'react';
import { whenOnline } from '../platform/connectivity/whenOnline';

type Page = ComponentType<object>;

/**
 * A page in a file of its own, which comes when the page is first opened, or earlier with `load`. One that is here
 * already is drawn at once: whatever waits, however shortly, shows an empty page first.
 */
export function lazyScreen(fetch: () => Promise<{ default: Page }>): Page & { load(): void } {
  let loaded: Page | undefined;
  const load = async () => {
    const file = await whenOnline(fetch);
    loaded = file.default;
    return file;
  };
  const Waiting = lazy(load);
  function Screen(props: object) {
    // Chosen once: another component in its place would begin anew.
    const [Page] = useState(() => loaded ?? Waiting);
    return <Page {...props} />;
  }
  return Object.assign(Screen, { load: () => void load().catch(() => undefined) });
}
