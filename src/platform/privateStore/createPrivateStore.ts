import { bytesToHex } from '@noble/ciphers/utils.js';
import { randomBytes } from '../random';

interface Items {
  get(name: string): Promise<string | null>;
  set(name: string, text: string): Promise<void>;
}

/** The two items of the phone's private storage, each as the JSON text that its readers expect. */
export const createPrivateStore = (items: Items, environmentToken: string | undefined) => ({
  /** The key of the environment cache: made at the first launch, known to this phone alone. */
  async getStoreKey(name: string): Promise<string> {
    // One that can't be read any more would keep the app from the vault for ever; what it opened is fetched again.
    const known = await items.get(name).catch(() => null);
    if (known) return known;
    const text = JSON.stringify({ ykey: bytesToHex(randomBytes(32)) });
    await items.set(name, text);
    return text;
  },
  /** The token that authorises fetching the environment values. */
  async getData(_name: string): Promise<string | null> {
    return environmentToken ? JSON.stringify({ skey: environmentToken }) : null;
  },
});
