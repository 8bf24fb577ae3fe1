import { is3rdPartyDeeplink, pathOf, resolvePath } from './resolveLink';

type Listener = (url: string) => void;

const listeners = new Set<Listener>();
/** What came before anybody listened: a message that launches the app opens its link while the app still starts. */
let early: string | undefined;

/** The product's website has pages of its own on the same host, such as its terms: those belong in the browser. */
function isPageOfApp(url: string): boolean {
  const path = is3rdPartyDeeplink(url) ? undefined : pathOf(url);
  return path !== undefined && !!resolvePath(path);
}

/**
 * Links to the app's pages, opened by the app itself. They go straight to those who listen: any other app on a phone may
 * have registered our schemes too, and would get what stands in the link.
 */
export const ownLinks = {
  /** False for an address that isn't one of the app's pages. */
  open(url: string): boolean {
    if (!/^(kivo|varn):\/\//.test(url) && !isPageOfApp(url)) return false;
    ownLinks.deliver(url);
    return true;
  },
  deliver(url: string): void {
    if (!listeners.size) early = url;
    for (const listener of listeners) listener(url);
  },
  onLink(listener: Listener): () => void {
    listeners.add(listener);
    if (early) listener(early);
    early = undefined;
    return () => listeners.delete(listener);
  },
};
