import { bytesToHex } from '@noble/ciphers/utils.js';
import { randomBytes } from '../random';

interface Items {
  get(name: string): Promise<string | null>;
  set(name: string, text: string): Promise<void>;
}

/** The two values of the phone's private storage, each as JSON text. */
export function createPrivateStore(items: Items, environmentToken: string | undefined) {
  const unsaved = new Map<string, string>();
  return {
    /**
     * The key that encrypts the cached keys of outside services. Created at the first start, and never leaves the
     * phone.
     */
    async getStoreKey(name: string): Promise<string> {
      // If the key can't be read, it is replaced. The cached values are then lost, but they can be fetched again.
      const existing = unsaved.get(name) ?? (await items.get(name).catch(() => null));
      if (existing) return existing;
      const text = JSON.stringify({ ykey: bytesToHex(randomBytes(32)) });
      // Nobody can sign in without a key, so one that the phone refuses to save lasts until the app is closed.
      await items.set(name, text).catch(() => unsaved.set(name, text));
      return text;
    },
    /** The token for fetching the keys of outside services. */
    async getData(_name: string): Promise<string | null> {
      return environmentToken ? JSON.stringify({ skey: environmentToken }) : null;
    },
  };
}
