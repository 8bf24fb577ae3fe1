import { useEffect, useState } from 'react';
import { WebView } from 'react-native-webview';
import { visitedOrigins } from './visitedOrigins';

/** If an origin doesn't respond, the user must still be able to continue. */
const WAIT_MS = 2000;

/** Runs in an empty page of an origin. Deletes everything that is stored there, and then posts a message. */
export const clearScript = `
const deleted = (name) => new Promise((resolve) => {
  const request = indexedDB.deleteDatabase(name);
  request.onsuccess = request.onerror = request.onblocked = resolve;
});
const steps = [
  async () => localStorage.clear(),
  async () => Promise.all((await indexedDB.databases()).map(({ name }) => deleted(name))),
  async () => Promise.all((await caches.keys()).map((name) => caches.delete(name))),
];
Promise.allSettled(steps.map((step) => step())).then(() => ReactNativeWebView.postMessage('done'));
`;

/**
 * On Android, the web view removes cookies but keeps all other storage, so a partner's page would recognise the
 * previous user. This deletes the storage before the next page opens. The page has to wait, because it could lose data
 * that it has just stored.
 */
export function ClearStorage({ url, onDone }: { url: string; onDone: () => void }) {
  const [origins, setOrigins] = useState<string[]>();
  const origin = origins?.[0];
  const next = () => setOrigins((remaining) => remaining?.slice(1));

  useEffect(() => {
    // Earlier versions of the app didn't save which origins they had opened, but their pages also stored data.
    visitedOrigins.add(url).then(visitedOrigins.list).then(setOrigins);
  }, []);
  useEffect(() => {
    if (!origins) return;
    if (!origin) return onDone();
    const timer = setTimeout(next, WAIT_MS);
    return () => clearTimeout(timer);
  }, [origins]);

  if (!origin) return null;
  return (
    <WebView
      key={origin}
      source={{ html: `<script>${clearScript}</script>`, baseUrl: `${origin}/` }}
      startInLoadingState
      onMessage={() => {
        visitedOrigins.remove(origin);
        next();
      }}
    />
  );
}
