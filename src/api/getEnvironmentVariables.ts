import { environmentVariablesQuery } from '../operations/auth';
import { privateStore } from '../platform/privateStore';
import { openEncryptedStore } from '../platform/storage/openEncryptedStore';
import type { EnvironmentVariables } from '../stores/secureEnv';
import { stores } from '../stores/stores';
import { dataOf } from './dataOf';
import { graphQLFetcher } from './graphQLFetcher';

const ENTRY = 'envString';

function parse<T>(text: string | null | undefined): Partial<T> | undefined {
  try {
    return JSON.parse(text ?? '') ?? undefined;
  } catch {
    return undefined;
  }
}

/** Without these two the vault can't be reached: such a record is fetched again. */
const isWhole = (record?: EnvironmentVariables) => !!record?.VGS_HOSTNAME && !!record.VGS_GRAPHQL_URL;

/** The keys of the outside services: fetched once, then kept on the phone. */
export async function getEnvironmentVariables(): Promise<EnvironmentVariables | undefined> {
  const cacheKey = parse<{ ykey: string }>(
    await privateStore.getStoreKey('kivo-env-key').catch(() => null),
  )?.ykey;
  if (!cacheKey) return undefined;
  const cache = openEncryptedStore('kivo-storage-secure', cacheKey);
  const kept = parse<EnvironmentVariables>(await cache.read(ENTRY).catch(() => null));
  if (isWhole(kept)) return kept;

  const token = parse<{ skey: string }>(await privateStore.getData('kivo-env-token').catch(() => null))?.skey;
  if (!token) return kept;
  const answer = await graphQLFetcher(environmentVariablesQuery, { variables: { input: { token } } });
  const fetched = dataOf(answer)?.getKivoMobileEnv;
  if (!fetched) return kept;
  await cache.write(ENTRY, JSON.stringify(fetched)).catch(() => undefined);
  return fetched;
}

/** Start-up goes on without the keys after this time, and nobody else waits longer for an answer that may never come. */
const SHARED_MS = 8000;

let asked: { at: number; keys: Promise<EnvironmentVariables | undefined> } | undefined;

/** Brings the keys for all who need them. Whoever asks while they are on their way waits for the same ones. */
export function loadEnvironment(): Promise<EnvironmentVariables | undefined> {
  if (asked && Date.now() - asked.at < SHARED_MS) return asked.keys;
  const own = {
    at: Date.now(),
    keys: getEnvironmentVariables()
      .then((keys) => {
        if (keys?.VGS_HOSTNAME) stores.secureEnv.set(keys);
        return keys;
      })
      .finally(() => {
        if (asked === own) asked = undefined;
      }),
  };
  asked = own;
  return own.keys;
}
