import type { World } from '../world';
import { shortPage } from './shortPage';

export interface Visit {
  world: World;
  method: string;
  url: URL;
  /** What a form sent; empty for whoever only looks. */
  form: URLSearchParams;
}

/** A page to show, another address to go to, or nothing where there is no such page. */
export type PartnerAnswer = string | { location: string } | undefined;

/**
 * In a browser the app has the page in a frame, and can't see where it is: the page tells each address that it moves
 * to. `post(message)` says something to the app, on a phone too.
 */
const talking = `<script>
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

/** A page that a partner shows inside the app. Its scripts may `post`. */
export const partnerPage = (title: string, body: string) => shortPage(title, talking + body);
