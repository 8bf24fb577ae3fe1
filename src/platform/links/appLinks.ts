import { is3rdPartyDeeplink, pathOf, resolvePath } from './resolveLink';

type Listener = (url: string) => void;

const listeners = new Set<Listener>();
/** A link that arrived before there was a listener, for example from the push message that started the app. */
let earlyUrl: string | undefined;

/** The website has pages of its own on the same host, such as its terms. These open in the browser. */
function isAppScreen(url: string): boolean {
  const path = is3rdPartyDeeplink(url) ? undefined : pathOf(url);
  return path !== undefined && !!resolvePath(path);
}

/**
 * Links to the app's own screens. They are never passed to the system, because another app may have registered the same
 * schemes and would receive the data in the link.
 */
export const appLinks = {
  /** Returns false if the link isn't for one of the app's screens. */
  open(url: string): boolean {
    if (!/^(kivo|varn):\/\//.test(url) && !isAppScreen(url)) return false;
    appLinks.deliver(url);
    return true;
  },
  deliver(url: string): void {
    if (!listeners.size) earlyUrl = url;
    for (const listener of listeners) listener(url);
  },
  onLink(listener: Listener): () => void {
    listeners.add(listener);
    if (earlyUrl) listener(earlyUrl);
    earlyUrl = undefined;
    return () => listeners.delete(listener);
  },
};
