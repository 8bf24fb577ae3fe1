import { partnerPage, type Visit } from './partnerPage';

/** The sandbox under another host name. Browsers treat it as another origin, so the app doesn't trust it. */
const otherHost = (host: string) =>
  host.startsWith('localhost') ? host.replace('localhost', '127.0.0.1') : host.replace(/^[^:]+/, 'localhost');

/** A page for tests. Its buttons try everything that a partner's page can do to the app. */
export function trialPage({ url }: Visit) {
  const message = "{ name: 'hello' }";
  if (url.searchParams.has('inner'))
    return partnerPage('Inside', `<script>top.postMessage('inner', '*')</script>`);
  const otherOrigin = `//${otherHost(url.host)}/partner`;
  return partnerPage(
    'Partner',
    `<p>You are at</p><h1 style="font-size: 20px">${url.hostname}</h1>
<button onclick="history.pushState(null, '', '?step=' + history.length)">Move on without loading</button>
<button onclick="post(${message})">Send a message</button>
<button onclick="location.href = '${otherOrigin}'">Go to a stranger</button>
<button onclick="location.reload()">Load again</button>
<button onclick="location.href = 'kivo://budget'">Open an app</button>
<iframe src="${otherOrigin}?inner" title="Inside" hidden></iframe>`,
  );
}
