import { config } from '../config/config';
import { isConnected } from '../platform/connectivity';
import { fetchWithin, RESPONSE_TIMEOUT_MS } from '../utils/fetchWithin';
import { withoutNulls } from '../utils/records';

export interface RestResult<T> {
  status: number;
  statusText: string;
  /** The response's JSON. Missing if the status is above 300. */
  data?: T;
}

interface RestOptions {
  method?: 'GET' | 'POST' | 'PUT' | 'DELETE';
  body?: unknown;
}

async function read<T>(response: Response): Promise<RestResult<T>> {
  const { status, statusText } = response;
  return status <= 300
    ? { status, statusText, data: withoutNulls(await response.json()) }
    : { status, statusText };
}

/** Sends a REST request. Returns `undefined` if the phone is offline, and rejects if no valid JSON arrives in time. */
export async function fetcher<T>(url: string, options: RestOptions = {}): Promise<RestResult<T> | undefined> {
  if (!(await isConnected())) return undefined;
  const method = options.method ?? 'GET';
  return fetchWithin(RESPONSE_TIMEOUT_MS, url, read<T>, {
    method,
    headers: {
      'client-id': config.clientId,
      'client-type': 'android_native',
      'Content-Type': 'application/json',
    },
    body: method === 'GET' ? undefined : JSON.stringify(options.body),
  });
}
