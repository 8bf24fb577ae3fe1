import { xchacha20poly1305 } from '@noble/ciphers/chacha.js';
import { bytesToHex, bytesToUtf8, concatBytes, hexToBytes, utf8ToBytes } from '@noble/ciphers/utils.js';
import { sha256 } from '@noble/hashes/sha2.js';
import { randomBytes } from '../random';
import { keyValueStore } from './index';

const NONCE_LENGTH = 24;

export interface EncryptedStore {
  /** Resolves with `null` if there is no entry. Rejects if the entry can't be decrypted. */
  read(key: string): Promise<string | null>;
  write(key: string, text: string): Promise<void>;
  delete(key: string): Promise<void>;
  /** Resolves when all changes so far are saved. */
  flush(): Promise<void>;
}

export function openEncryptedStore(id: string, keyText: string): EncryptedStore {
  const secret = sha256(utf8ToBytes(keyText));
  // The name is authenticated with the entry, so an entry that was copied to another name can't be decrypted.
  const cipher = (name: string, nonce: Uint8Array) => xchacha20poly1305(secret, nonce, utf8ToBytes(name));
  const nameOf = (key: string) => `${id}/${key}`;
  let last: Promise<unknown> = Promise.resolve();

  /** Runs all operations in the order of their calls. A failed one doesn't stop the next. */
  function queue<T>(work: () => Promise<T>): Promise<T> {
    const done = last.then(work);
    last = done.catch(() => undefined);
    return done;
  }

  return {
    read: (key) =>
      queue(async () => {
        const name = nameOf(key);
        const entry = await keyValueStore.get(name);
        if (entry === null) return null;
        const bytes = hexToBytes(entry);
        return bytesToUtf8(
          cipher(name, bytes.subarray(0, NONCE_LENGTH)).decrypt(bytes.subarray(NONCE_LENGTH)),
        );
      }),
    write: (key, text) =>
      queue(async () => {
        const name = nameOf(key);
        const nonce = randomBytes(NONCE_LENGTH);
        const sealed = cipher(name, nonce).encrypt(utf8ToBytes(text));
        await keyValueStore.set(name, bytesToHex(concatBytes(nonce, sealed)));
      }),
    delete: (key) => queue(() => keyValueStore.delete(nameOf(key))),
    flush: async () => {
      await last;
    },
  };
}
