import { payByCard, payCards } from '../domains/wallet/cardPayments';
import { centsOf } from '../money/ledger';
import { openFor } from '../money/openFor';
import { type PartnerResponse, partnerPage, type Visit } from './partnerPage';

const page = (body: string) => partnerPage('Card payment', body);

export const paidPage = () => page('<h1>Thank you</h1><p>One moment, please.</p>');

/**
 * The page on which users pay by card. Choosing a card pays, and redirects to an address that contains the result.
 * Returns `undefined` for an unknown user, amount or card.
 */
export function cardPayment({ world, method, url }: Visit): PartnerResponse {
  const referralCode = url.pathname.split('/')[3];
  const query = url.searchParams;
  const person = world.people.find(({ detail }) => detail.referralCode === referralCode);
  const cents = centsOf(query.get('amount'));
  if (!person || !cents) return undefined;
  const amount = (cents / 100).toFixed(2);
  if (method !== 'POST') {
    const cards = Object.entries(payCards).map(([fingerprint, { brand, last4, isRisky }]) => {
      const action = new URLSearchParams([...query, ['card', fingerprint]])
        .toString()
        .replaceAll('&', '&amp;');
      const label = `${brand.toUpperCase()} ${last4}${isRisky ? ' (gets refused)' : ''}`;
      return `<button formaction="?${action}">${label}</button>`;
    });
    return page(`<p>Pay</p><h1>$${amount}</h1><form method="post">${cards.join('')}</form>`);
  }
  const fingerprint = query.get('card') ?? '';
  if (!Object.hasOwn(payCards, fingerprint)) return undefined;
  const isToSend = query.get('comingFrom') === 'sendMoney';
  const { transferId, inReview } = payByCard(openFor(world, person), fingerprint, cents, isToSend);
  const { brand, last4 } = payCards[fingerprint]!;
  const review = inReview ? { inReview: 'true', cardBrand: brand, cardLast4: last4, amount } : undefined;
  return { location: `/pay-success?${new URLSearchParams({ transferId, ...review })}` };
}
