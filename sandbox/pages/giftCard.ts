import type { World } from '../world';

/** Where a gift card is redeemed; nothing for a code that was never sold. */
export function giftCardPage({ giftCards }: World, code: string): string | undefined {
  const cents = giftCards.get(code);
  return (
    (cents &&
      `<!DOCTYPE html>
<html lang="en">
<meta charset="utf-8" />
<meta name="viewport" content="width=device-width" />
<title>Gift card</title>
<style>
  body { margin: 0; padding: 32px 20px; font: 16px/1.5 system-ui, sans-serif; color: #1c1b1a; text-align: center }
  h1 { font-size: 40px; margin: 8px 0 } code { font-size: 18px; overflow-wrap: anywhere }
</style>
<p>Your gift card</p>
<h1>$${(cents / 100).toFixed(2)}</h1>
<p>Show this code at the checkout:</p>
<p><code>${code}</code></p>
</html>`) ||
    undefined
  );
}
