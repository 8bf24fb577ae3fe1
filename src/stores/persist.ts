import { reaction, runInAction } from 'mobx';
import { config } from '../config/config';
import { restartApp } from '../platform/restart';
import { openEncryptedStore } from '../platform/storage/openEncryptedStore';

export const storage = openEncryptedStore('kivo-storage', config.storageKey);

/** Loads the app again, with everything as it is now. */
export async function saveAndRestart(): Promise<void> {
  // A change is only saved once its action has ended.
  await Promise.resolve();
  await storage.flush();
  await restartApp();
}

export interface Entry<S> {
  /** The entry's name on the phone. */
  key: string;
  fields: readonly (keyof S)[];
  /** Fields that hold a date; an entry is text, so they are made dates again. */
  dates?: readonly (keyof S)[];
  /** Another entry without which this one may not come back. */
  needs?: string;
}

async function readEntry(key: string): Promise<Record<string, unknown> | 'missing' | 'damaged'> {
  try {
    const text = await storage.read(key);
    return text === null ? 'missing' : JSON.parse(text);
  } catch {
    return 'damaged';
  }
}

/** A store's `hydrate`: restores the listed fields, then saves them whenever one changes. */
export function persist<S extends object>(store: S, { key, fields, dates = [], needs }: Entry<S>) {
  let isSaving = false;
  const save = () =>
    storage
      .write(key, JSON.stringify(Object.fromEntries(fields.map((field) => [field, store[field]]))))
      .catch(() => {
        // A full or locked phone store: the next change tries again.
      });

  return async function hydrate(signal?: AbortSignal): Promise<void> {
    const isAlone = needs !== undefined && (await readEntry(needs)) === 'damaged';
    const entry = await readEntry(key);
    runInAction(() => {
      const isLost = isAlone || signal?.aborted || typeof entry === 'string';
      for (const field of isLost ? [] : fields) {
        const value = (entry as Record<string, unknown>)[field as string];
        if (value === undefined) continue;
        const isDate = dates.includes(field) && typeof value === 'string';
        store[field] = (isDate ? new Date(value) : value) as S[keyof S];
      }
    });
    // Overwritten at once: the entry it needs is about to be replaced, and this one must not return without it.
    if (isAlone) await save();
    if (!isSaving) reaction(() => fields.map((field) => store[field]), save);
    isSaving = true;
  };
}
