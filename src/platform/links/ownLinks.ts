type Listener = (url: string) => void;

const listeners = new Set<Listener>();

/**
 * Links in the app's own schemes, opened by the app itself. They go straight to those who listen: any other app on a
 * phone may have registered the schemes too, and would get what stands in the link.
 */
export const ownLinks = {
  /** False for an address that isn't ours. */
  open(url: string): boolean {
    if (!/^(kivo|varn):\/\//.test(url)) return false;
    for (const listener of listeners) listener(url);
    return true;
  },
  onLink(listener: Listener): () => void {
    listeners.add(listener);
    return () => listeners.delete(listener);
  },
};
