import { giftCardsIn } from '../money/giftCards';
import { partnerPage, type Visit } from './partnerPage';

/** The page that shows a gift card's code. Returns `undefined` for unknown codes. */
export function giftCardPage({ world, url }: Visit): string | undefined {
  const code = url.searchParams.get('code');
  const card = giftCardsIn(world.ledger).find(
    (one) => one.code === code && ['EXECUTED', 'processed'].includes(one.status),
  );
  if (!card) return undefined;
  return partnerPage(
    'Gift card',
    `<p>Your gift card</p>
<h1>$${(card.cents / 100).toFixed(2)}</h1>
<p>Show this code at the checkout:</p>
<p><code>${code}</code></p>`,
  );
}
