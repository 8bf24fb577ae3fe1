import { config } from '../../config/config';
import { parseAddress } from '../../utils/parseAddress';

/**
 * What an address says of the filing, if it belongs to it: to the page that was opened, or to the partner's classic
 * site. Pages of others can carry the same words.
 */
export function readFilingPage(address: string, opened: string) {
  const [page, home] = [parseAddress(address), parseAddress(opened)];
  if (!page || !home) return undefined;
  const isClassic = config.classicTaxHosts.includes(page.hostname) && page.protocol === home.protocol;
  if (!isClassic && page.origin !== home.origin) return undefined;
  const leadsTo = (steps: string) => `${page.pathname}/`.includes(`/${steps}/`);
  return {
    isClassic,
    isFiled: leadsTo('1040/file/check-out/efile-finished'),
    isLeft: leadsTo('exit'),
    isDocument: leadsTo('pdf') || leadsTo('view-document'),
  };
}

/** Without what may open a person's return. */
export const withoutSecrets = (address: string): string => address.replace(/[?#].*$/s, '');

interface PartnerMessage {
  name?: string;
  userEvent?: { name?: string };
}

/** The partner writes records; nothing else is a message. */
export function readMessage(text: string): PartnerMessage | undefined {
  try {
    const message = JSON.parse(text);
    return typeof message === 'object' && message ? message : undefined;
  } catch {
    return undefined;
  }
}
