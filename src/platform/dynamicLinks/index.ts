type Listener = (url: string) => void;

const listeners = new Set<Listener>();
let initialUrl: string | null = null;

/**
 * Links that still work after an installation. Their service isn't included, so links only arrive in development and
 * test builds.
 */
export const dynamicLinks = {
  /** The link that started the app. Only the first call returns it. */
  async initial(): Promise<string | null> {
    const url = initialUrl;
    initialUrl = null;
    return url;
  },
  onLink(listener: Listener): () => void {
    listeners.add(listener);
    return () => listeners.delete(listener);
  },
  /** Simulates the service. A link without listeners is kept for `initial`. */
  deliver(url: string): void {
    if (!listeners.size) initialUrl = url;
    for (const listener of listeners) listener(url);
  },
};
