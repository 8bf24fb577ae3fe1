import { config } from '../../config/config';
import { parseAddress } from '../../utils/parseAddress';

/**
 * What an address tells about the filing. This only reads the site of the opened page and the partner's classic site,
 * because other sites can have the same paths. For them it returns `undefined`.
 */
export function readFilingPage(address: string, opened: string) {
  const [page, home] = [parseAddress(address), parseAddress(opened)];
  if (!page || !home) return undefined;
  const isClassic = config.classicTaxHosts.includes(page.hostname) && page.protocol === home.protocol;
  if (!isClassic && page.origin !== home.origin) return undefined;
  const hasPath = (steps: string) => `${page.pathname}/`.includes(`/${steps}/`);
  return {
    isClassic,
    isFiled: hasPath('1040/file/check-out/efile-finished'),
    isLeft: hasPath('exit'),
    isDocument: hasPath('pdf') || hasPath('view-document'),
  };
}

/** Removes the parts of an address that can give access to the user's return. */
export const withoutSecrets = (address: string): string => address.replace(/[?#].*$/s, '');

interface PartnerMessage {
  name?: string;
  userEvent?: { name?: string };
}

/** The partner's messages are JSON objects. Returns `undefined` for anything else. */
export function readMessage(text: string): PartnerMessage | undefined {
  try {
    const message = JSON.parse(text);
    return typeof message === 'object' && message ? message : undefined;
  } catch {
    return undefined;
  }
}
