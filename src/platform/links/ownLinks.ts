type Listener = (url: string) => void;

const listeners = new Set<Listener>();
/** What came before anybody listened: a message that launches the app opens its link while the app still starts. */
let early: string | undefined;

/**
 * Links in the app's own schemes, opened by the app itself. They go straight to those who listen: any other app on a
 * phone may have registered the schemes too, and would get what stands in the link.
 */
export const ownLinks = {
  /** False for an address that isn't ours. */
  open(url: string): boolean {
    if (!/^(kivo|varn):\/\//.test(url)) return false;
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
