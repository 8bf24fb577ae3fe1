import type { World } from '../world';
import { shortPage } from './shortPage';

/** Where a gift card is redeemed; nothing for a code that was never sold. */
export function giftCardPage({ giftCards }: World, code: string): string | undefined {
  const cents = giftCards.get(code);
  if (!cents) return undefined;
  return shortPage(
    'Gift card',
    `<p>Your gift card</p>
<h1>$${(cents / 100).toFixed(2)}</h1>
<p>Show this code at the checkout:</p>
<p><code>${code}</code></p>`,
  );
}
