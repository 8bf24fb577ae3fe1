/** As long as a page of another app may take to cover ours. */
const OPENING_MS = 800;

let last = { url: '', at: Number.NEGATIVE_INFINITY };

/** Two quick taps mean one. Our page stays under the finger until the other has come, which would open twice. */
export function isSecondTap(url: string): boolean {
  const at = Date.now();
  if (url === last.url && Math.abs(at - last.at) < OPENING_MS) return true;
  last = { url, at };
  return false;
}
