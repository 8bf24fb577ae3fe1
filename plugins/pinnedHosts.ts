/** A host whose servers must show one of these public keys; so must its subdomains. */
export interface PinnedHost {
  host: string;
  /** SHA-256 hashes of the keys, as base64. */
  keys: string[];
}

const GROUPS = [
  'KIVO_PINS_ROOT',
  'KIVO_PINS_CONTENT',
  'KIVO_PINS_CONTENT_DEVELOPMENT',
  'KIVO_PINS_VAULT',
  'KIVO_PINS_VAULT_DEVELOPMENT',
];

const HOST = /^(?:[a-z\d-]+\.)+[a-z\d-]+$/i;
const KEY = /^[a-z\d+/]{43}=$/i;

/** The pins that the build's settings name. One that is misspelt would shut everybody out, so it ends the build. */
export const pinnedHosts = (settings: Record<string, string | undefined>): PinnedHost[] =>
  GROUPS.flatMap((name) => {
    const text = settings[name]?.trim();
    if (!text) return [];
    const [host = '', ...keys] = text.split(/\s+/);
    if (!HOST.test(host) || !keys.length || !keys.every((key) => KEY.test(key))) {
      throw new Error(`${name} must be a host name and the SHA-256 hashes of its keys, separated by blanks.`);
    }
    return [{ host, keys }];
  });
