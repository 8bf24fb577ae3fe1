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

/** Without these two values, requests to the vault are impossible, so an incomplete record is fetched again. */
const isComplete = (record?: EnvironmentVariables) => !!record?.VGS_HOSTNAME && !!record.VGS_GRAPHQL_URL;

/** The keys of outside services. They are fetched once and then read from an encrypted record on the phone. */
export async function getEnvironmentVariables(): Promise<EnvironmentVariables | undefined> {
  const cacheKey = parse<{ ykey: string }>(
    await privateStore.getStoreKey('kivo-env-key').catch(() => null),
  )?.ykey;
  if (!cacheKey) return undefined;
  const cache = openEncryptedStore('kivo-storage-secure', cacheKey);
  const cached = parse<EnvironmentVariables>(await cache.read(ENTRY).catch(() => null));
  if (isComplete(cached)) return cached;

  const token = parse<{ skey: string }>(await privateStore.getData('kivo-env-token').catch(() => null))?.skey;
  if (!token) return cached;
  const response = await graphQLFetcher(environmentVariablesQuery, { variables: { input: { token } } });
  const fetched = dataOf(response)?.getKivoMobileEnv;
  if (!fetched) return cached;
  await cache.write(ENTRY, JSON.stringify(fetched)).catch(() => undefined);
  return fetched;
}

/**
 * After this time a new request is sent, in case the pending one never ends. Start-up also continues without the keys
 * by then.
 */
const MAX_SHARED_MS = 8000;

let pending: { at: number; keys: Promise<EnvironmentVariables | undefined> } | undefined;

/** Loads the keys into the store. Calls at the same time share one request. */
export function loadEnvironment(): Promise<EnvironmentVariables | undefined> {
  if (pending && Math.abs(Date.now() - pending.at) < MAX_SHARED_MS) return pending.keys;
  const request = {
    at: Date.now(),
    keys: getEnvironmentVariables()
      .then((keys) => {
        if (keys?.VGS_HOSTNAME) stores.secureEnv.set(keys);
        return keys;
      })
      .finally(() => {
        if (pending === request) pending = undefined;
      }),
  };
  pending = request;
  return request.keys;
}
