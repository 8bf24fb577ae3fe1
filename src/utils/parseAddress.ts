/** Returns `undefined` for an invalid URL instead of throwing. */
export function parseAddress(address: string): URL | undefined {
  try {
    return new URL(address);
  } catch {
    return undefined;
  }
}
