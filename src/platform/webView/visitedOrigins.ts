import { parseAddress } from '../../utils/parseAddress';
import { keyValueStore } from '../storage';

const KEY = 'kivo-visited-origins';

let cached: Promise<Set<string>> | undefined;

const read = () => {
  cached ??= keyValueStore.get(KEY).then(
    (text) => new Set<string>(text ? JSON.parse(text) : []),
    () => new Set<string>(),
  );
  return cached;
};

async function change(work: (origins: Set<string>) => unknown) {
  const origins = await read();
  const before = origins.size;
  work(origins);
  if (origins.size !== before)
    await keyValueStore.set(KEY, JSON.stringify([...origins])).catch(() => undefined);
}

/**
 * The origins whose pages may have stored data. Saved on the phone, because that data also remains when the app is
 * closed.
 */
export const visitedOrigins = {
  list: async (): Promise<string[]> => [...(await read())],
  async add(address: string): Promise<void> {
    const origin = parseAddress(address)?.origin;
    if (origin?.startsWith('http')) await change((origins) => origins.add(origin));
  },
  remove: (origin: string): Promise<void> => change((origins) => origins.delete(origin)),
};
