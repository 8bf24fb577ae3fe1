import type { World } from '../world';
import { shortPage } from './shortPage';

export interface Visit {
  world: World;
  method: string;
  url: URL;
  /** The submitted form; empty for other requests. */
  form: URLSearchParams;
}

/** The HTML of a page, an address to redirect to, or `undefined` if the page doesn't exist. */
export type PartnerResponse = string | { location: string } | undefined;

/**
 * In a browser the app shows the page in an iframe and can't read its address, so this script reports each new address.
 * `post(message)` sends a message to the app, in a browser and on a phone.
 */
const messagingScript = `<script>
const toApp = (message) => parent.postMessage(message, '*');
const tell = () => toApp({ address: location.href });
const post = (message) => (window.ReactNativeWebView ?? { postMessage: toApp }).postMessage(JSON.stringify(message));
for (const name of ['pushState', 'replaceState']) {
  const move = history[name];
  history[name] = (...to) => { move.apply(history, to); tell(); };
}
addEventListener('popstate', tell);
tell();
</script>`;

/** A partner's page inside the app. Its scripts can call `post`. */
export const partnerPage = (title: string, body: string) => shortPage(title, messagingScript + body);
