import { partnerPage, type Visit } from './partnerPage';

/** Two origins of one sandbox: whoever opened this page at one of them is a stranger at the other. */
const otherHost = (host: string) =>
  host.startsWith('localhost') ? host.replace('localhost', '127.0.0.1') : host.replace(/^[^:]+/, 'localhost');

/** A partner's page that does all that one can do to the app around it. */
export function trialPage({ url }: Visit) {
  const message = "{ name: 'hello' }";
  if (url.searchParams.has('inner'))
    return partnerPage('Inside', `<script>top.postMessage('inner', '*')</script>`);
  const stranger = `//${otherHost(url.host)}/partner`;
  return partnerPage(
    'Partner',
    `<p>You are at</p><h1 style="font-size: 20px">${url.hostname}</h1>
<button onclick="history.pushState(null, '', '?step=' + history.length)">Move on without loading</button>
<button onclick="post(${message})">Send a message</button>
<button onclick="location.href = '${stranger}'">Go to a stranger</button>
<button onclick="location.reload()">Load again</button>
<button onclick="location.href = 'kivo://budget'">Open an app</button>
<iframe src="${stranger}?inner" title="Inside" hidden></iframe>`,
  );
}
