import { createPrivateStore } from './createPrivateStore';

test('a key that can’t be saved lasts until the app is closed', async () => {
  const set = () => Promise.reject(new Error('The keystore refuses'));
  const store = createPrivateStore({ get: async () => null, set }, undefined);
  const key = await store.getStoreKey('key');
  expect(JSON.parse(key).ykey).toMatch(/^[\da-f]{64}$/);
  expect(await store.getStoreKey('key')).toBe(key);
});

test('the key of the environment cache stays the same, unless it can’t be read any more', async () => {
  const items = new Map<string, string>();
  let isDamaged = false;
  const store = createPrivateStore(
    {
      async get(name) {
        if (isDamaged) throw new Error('Could not decrypt');
        return items.get(name) ?? null;
      },
      async set(name, text) {
        isDamaged = false;
        items.set(name, text);
      },
    },
    undefined,
  );
  const first = await store.getStoreKey('key');
  expect(JSON.parse(first).ykey).toMatch(/^[\da-f]{64}$/);
  expect(await store.getStoreKey('key')).toBe(first);
  isDamaged = true;
  const second = await store.getStoreKey('key');
  expect(second).not.toBe(first);
  expect(await store.getStoreKey('key')).toBe(second);
});
