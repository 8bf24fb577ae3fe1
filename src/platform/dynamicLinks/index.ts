type Listener = (url: string) => void;

const listeners = new Set<Listener>();
let waiting: string | null = null;

/** Links that survive an installation. Without their service only those of development and test builds arrive. */
export const dynamicLinks = {
  /** The link that started the app, given once. */
  async initial(): Promise<string | null> {
    const url = waiting;
    waiting = null;
    return url;
  },
  onLink(listener: Listener): () => void {
    listeners.add(listener);
    return () => listeners.delete(listener);
  },
  /** Plays the service: before anybody listens the link waits for the start. */
  deliver(url: string): void {
    if (!listeners.size) waiting = url;
    for (const listener of listeners) listener(url);
  },
};
