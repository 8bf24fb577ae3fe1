/** The time that another app can take to cover the screen. */
const OPENING_MS = 800;

let last = { url: '', at: Number.NEGATIVE_INFINITY };

/** Until the other app has opened, a double tap reaches the same button again and would open the link twice. */
export function isSecondTap(url: string): boolean {
  const at = Date.now();
  if (url === last.url && Math.abs(at - last.at) < OPENING_MS) return true;
  last = { url, at };
  return false;
}
