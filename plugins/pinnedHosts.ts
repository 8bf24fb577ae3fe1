/** A host and its subdomains. The app only connects if their server certificate has one of these public keys. */
export interface PinnedHost {
  host: string;
  /** SHA-256 hashes of the keys in base64. */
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

/**
 * Reads the pins from the build's settings. An invalid pin fails the build, because it would block all connections of
 * the released app.
 */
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
