import { links } from '../platform/links';

/** Links can come from the backend or a partner, and other schemes could start any program on the phone. */
const SAFE_LINK = /^(https?|mailto|tel|kivo|varn):/i;

export const isSafeLink = (address: string): boolean => SAFE_LINK.test(address.trim());

/** Opens a link in the app or outside. Does nothing if the link isn't safe or no app can open it. */
export async function openLink(address: string): Promise<void> {
  if (isSafeLink(address)) await links.open(address).catch(() => undefined);
}
