import { testCards } from '../cards';
import { banks } from '../money/banks';
import { listedIdentities } from '../people/identities';
import type { World } from '../world';
import { escapeHtml } from './shortPage';

const row = (cells: unknown[]) => `<tr>${cells.map((cell) => `<td>${escapeHtml(cell)}</td>`).join('')}</tr>`;

/** The sandbox's start page: users to sign in as, and the codes that were sent to them. */
export const peoplePage = ({ people, inbox }: World) => `<!DOCTYPE html>
<html lang="en">
<meta charset="utf-8" />
<meta name="viewport" content="width=device-width" />
<meta http-equiv="refresh" content="3" />
<title>Kivo sandbox</title>
<style>
  body { max-width: 960px; margin: 40px auto; padding: 0 20px; font: 15px/1.5 system-ui, sans-serif; color: #1c1b1a }
  h1 { font-size: 26px } h2 { font-size: 18px; margin-top: 36px }
  table { width: 100%; border-collapse: collapse }
  td, th { padding: 8px 12px 8px 0; border-bottom: 1px solid #e5e3df; text-align: left; vertical-align: top }
  th { color: #66625c; font-weight: 500 }
</style>
<h1>Kivo sandbox</h1>
<p>Sign in with an e-mail or a phone number from the list below. The code arrives here. Drivers can be <a href="/sandbox/drive">sent on a drive</a>. To send somebody a message that opens on Home, post <code>{"email": "ann@kivo.test"}</code> to <code>/sandbox/message</code>.</p>
<h2>Inbox</h2>
<table><tr><th>To</th><th>Message</th></tr>${inbox.map(({ to, text }) => row([to, text])).join('') || row(['', 'No messages yet'])}</table>
<h2>People</h2>
<table><tr><th>Name</th><th>E-mail</th><th>Phone</th><th>What happens</th></tr>${people
  .map(({ story, detail }) =>
    row([`${detail.firstName ?? ''} ${detail.lastName ?? ''}`, detail.email, detail.phoneNumber, story]),
  )
  .join('')}</table>
<h2>Signing up</h2>
<p>Any other phone number begins a sign-up. With these numbers and birth dates the identity is found.</p>
<table><tr><th>Name</th><th>Phone</th><th>Birth date</th></tr>${listedIdentities.map(row).join('')}</table>
<h2>Banks</h2>
<table><tr><th>Name</th><th>What linking it does</th></tr>${banks.map(({ name, story = 'Linked' }) => row([name, story])).join('')}</table>
<h2>Debit cards</h2>
<p>Any expiry ahead and any CVV will do. A number that isn’t listed is verified after two days.</p>
<table><tr><th>Number</th><th>What happens</th></tr>${Object.entries(testCards)
  .map(([number, { story }]) => row([number, story]))
  .join('')}</table>
</html>`;
