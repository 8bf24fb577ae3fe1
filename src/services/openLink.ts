import { links } from '../platform/links';

/** Only addresses that show or call something; a text from a server can't start anything else. */
const SAFE_LINK = /^(https?|mailto|tel|kivo|varn):/i;

export const isSafeLink = (address: string): boolean => SAFE_LINK.test(address.trim());

/** Opens an address, in the app or outside. Nothing happens where it isn't safe, or no program takes it. */
export async function openLink(address: string): Promise<void> {
  if (isSafeLink(address)) await links.open(address).catch(() => undefined);
}
