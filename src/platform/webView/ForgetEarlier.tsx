import { useEffect, useState } from 'react';
import { WebView } from 'react-native-webview';
import { visitedOrigins } from './visitedOrigins';

/** An origin that doesn't answer must not keep anybody from paying. */
const WAIT_MS = 2000;

/** Runs in an empty page of an origin, and tells when nothing is stored there any more. */
export const forgetAll = `
const forgotten = (name) => new Promise((resolve) => {
  const request = indexedDB.deleteDatabase(name);
  request.onsuccess = request.onerror = request.onblocked = resolve;
});
const steps = [
  async () => localStorage.clear(),
  async () => Promise.all((await indexedDB.databases()).map(({ name }) => forgotten(name))),
  async () => Promise.all((await caches.keys()).map((name) => caches.delete(name))),
];
Promise.allSettled(steps.map((step) => step())).then(() => ReactNativeWebView.postMessage('done'));
`;

/**
 * Android keeps what pages store, though its web view forgets their cookies: a partner's page would know whoever used it
 * before. Much of it is deleted in the background, so the next page has to wait: it would lose what it has just stored.
 */
export function ForgetEarlier({ onDone }: { onDone: () => void }) {
  const [origins, setOrigins] = useState<string[]>();
  const origin = origins?.[0];
  const goOn = () => setOrigins((left) => left?.slice(1));

  useEffect(() => {
    visitedOrigins.list().then(setOrigins);
  }, []);
  useEffect(() => {
    if (!origins) return;
    if (!origin) return onDone();
    const timer = setTimeout(goOn, WAIT_MS);
    return () => clearTimeout(timer);
  }, [origins]);

  if (!origin) return null;
  return (
    <WebView
      key={origin}
      source={{ html: `<script>${forgetAll}</script>`, baseUrl: `${origin}/` }}
      startInLoadingState
      onMessage={() => {
        visitedOrigins.remove(origin);
        goOn();
      }}
    />
  );
}
