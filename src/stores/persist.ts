import { reaction, runInAction } from 'mobx';
import { config } from '../config/config';
import { restartApp } from '../platform/restart';
import { openEncryptedStore } from '../platform/storage/openEncryptedStore';

export const storage = openEncryptedStore('kivo-storage', config.storageKey);

/** Restarts the app after all changes have been saved. */
export async function saveAndRestart(): Promise<void> {
  // Stores are saved when the current MobX action has ended, so wait for that.
  await Promise.resolve();
  await storage.flush();
  await restartApp();
}

export interface Entry<S> {
  key: string;
  fields: readonly (keyof S)[];
  /** Fields with a `Date`. Entries are JSON, so these fields have to be converted when they are restored. */
  dates?: readonly (keyof S)[];
  /** If this other entry is damaged, this one isn't restored. */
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

/** Returns a store's `hydrate` method, which restores the fields and from then on saves every change. */
export function persist<S extends object>(store: S, { key, fields, dates = [], needs }: Entry<S>) {
  let isSaving = false;
  const save = () =>
    storage
      .write(key, JSON.stringify(Object.fromEntries(fields.map((field) => [field, store[field]]))))
      .catch(() => {
        // The phone's storage is full or locked. The next change is saved again.
      });

  return async function hydrate(signal?: AbortSignal): Promise<void> {
    const isNeededDamaged = needs !== undefined && (await readEntry(needs)) === 'damaged';
    const entry = await readEntry(key);
    runInAction(() => {
      const isSkipped = isNeededDamaged || signal?.aborted || typeof entry === 'string';
      for (const field of isSkipped ? [] : fields) {
        const value = (entry as Record<string, unknown>)[field as string];
        if (value === undefined) continue;
        const isDate = dates.includes(field) && typeof value === 'string';
        store[field] = (isDate ? new Date(value) : value) as S[keyof S];
      }
    });
    // Replace the saved entry too. Otherwise the next start would restore it, because the damaged entry has been
    // replaced by then.
    if (isNeededDamaged) await save();
    if (!isSaving) reaction(() => fields.map((field) => store[field]), save);
    isSaving = true;
  };
}
