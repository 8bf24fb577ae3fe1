import { begin, checkoutOf, file, filerWith, isFaulty, resubmit } from '../domains/tax/filing';
import { payCards } from '../domains/wallet/cardPayments';
import { lookUp } from '../lookUp';
import { centsOf, dollars } from '../money/ledger';
import { openFor } from '../money/openFor';
import type { Person } from '../people/person';
import { type PartnerResponse, partnerPage, type Visit } from './partnerPage';

const CLASSIC = 'classic.';

const page = (body: string) =>
  partnerPage(
    'Tax partner',
    `<style>
  input[type=text] { width: 100%; max-width: 360px; box-sizing: border-box; padding: 14px; font: inherit; border: 1px solid #1c1b1a; border-radius: 12px }
  label { display: block; margin: 16px auto; max-width: 360px; text-align: left } a { color: inherit }
</style>${body}`,
  );

const fields = `<label>Federal refund in dollars; tax that you owe with a minus
  <input type="text" name="amount" value="1234.50" inputmode="decimal" required /></label>
<label><input type="checkbox" name="share" checked /> Kivo may see my return</label>`;

function stepOf({ taxReturn }: Person): 'new' | 'faulty' | 'filed' {
  if (!taxReturn || taxReturn.status === 'started') return 'new';
  return isFaulty(taxReturn) ? 'faulty' : 'filed';
}

function submitForm({ world, form }: Visit, person: Person) {
  const action = form.get('do');
  if (action === 'later') begin(person);
  if (action === 'mend' && person.taxReturn) resubmit(person.taxReturn);
  if (action !== 'file' || stepOf(person) !== 'new') return;
  const amount = form.get('amount') ?? '';
  const cents = centsOf(amount.replace('-', '')) ?? 0;
  file(openFor(world, person), amount.startsWith('-') ? -cents : cents, form.has('share'));
}

/** The partner's current site: a single page that reports events to the app by messages. */
function modern(visit: Visit, person: Person) {
  const { url, method } = visit;
  if (method === 'POST') submitForm(visit, person);
  const token = url.search;
  const host = url.host.replace(/^localhost/, `${CLASSIC}localhost`);
  const body = {
    new: `<h1>Your taxes</h1>${fields}<button name="do" value="file">Sign and file</button>
<button name="do" value="later">Save for later</button>`,
    faulty: '<h1>We found something</h1><button name="do" value="mend">Mend it and file again</button>',
    filed: '<h1>Filed</h1><p>There is nothing left to do.</p>',
  };
  return page(`<form>${body[stepOf(person)]}<button type="button" onclick="leave()">Close</button></form>
<p><a href="/pdf/return${token}">See the return</a></p>
<p><a href="//${host}/1040/file${token}">Use the classic site</a></p>
<script>
const happened = (name) => post({ name: 'column-on-user-event', userEvent: { name } });
const leave = () => post({ name: 'column-on-close' });
document.forms[0].onsubmit = async (event) => {
  event.preventDefault();
  const body = new URLSearchParams([...new FormData(event.target, event.submitter)]);
  await fetch(location.href, { method: 'POST', body });
  if (body.get('do') === 'later') leave();
  else happened('signed_and_ready');
  location.reload();
};
happened('started_review_and_file');
</script>`);
}

/** The partner's older site: several pages, which the app recognizes by their addresses. */
function classic(visit: Visit, person: Person): PartnerResponse {
  const { url, method } = visit;
  const token = url.search;
  const links = `<p><a href="/view-document${token}">See the return</a></p><p><a href="/exit${token}">Leave</a></p>`;
  if (url.pathname === '/exit') return page('<h1>Until soon</h1>');
  if (url.pathname.endsWith('/efile-finished')) return page(`<h1>Your return is on its way</h1>${links}`);
  if (method !== 'POST')
    return page(`<h1>Form 1040</h1><form method="post">${fields}
<button name="do" value="file">Send the return in</button></form>${links}`);
  submitForm(visit, person);
  return { location: `/1040/file/check-out/efile-finished${token}` };
}

/** The tax partner's pages. The token in the link is enough to open them. */
export function taxPartner(visit: Visit): PartnerResponse {
  const { world, url } = visit;
  const person = filerWith(world, url.searchParams.get('token'));
  if (!person) return page('<h1>This link is no longer good</h1>');
  if (/^\/(pdf|view-document)/.test(url.pathname)) return page('<h1>Form 1040</h1><p>Your return</p>');
  return url.pathname === '/tax/file' ? modern(visit, person) : classic(visit, person);
}

/** The page on which users pay a tip. The ledger doesn't change, because the tip is charged to a card. */
export function tipCheckout({ url, method, form }: Visit): PartnerResponse {
  const checkout = checkoutOf(url.searchParams.get('session'));
  if (!checkout) return undefined;
  const card = lookUp(payCards, form.get('card'));
  if (method === 'POST' && card && !card.isRisky) checkout.isPaid = true;
  if (checkout.isPaid)
    return {
      location: `/tax/success?uniqueIdentifier=${encodeURIComponent(checkout.person.detail.userId ?? '')}`,
    };
  const cards = Object.entries(payCards).map(
    ([id, { brand, last4, isRisky }]) =>
      `<button name="card" value="${id}">${brand.toUpperCase()} ${last4}${isRisky ? ' (gets refused)' : ''}</button>`,
  );
  return partnerPage(
    'Tip',
    `<p>Tip</p><h1>$${dollars(checkout.dollars * 100)}</h1>${method === 'POST' ? '<p>This card was declined.</p>' : ''}
<form method="post">${cards.join('')}</form>`,
  );
}
export const tipPaid = () => partnerPage('Tip', '<h1>Thank you</h1>');
