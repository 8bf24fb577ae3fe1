import type { GraphQLFetchResult } from './graphQLFetcher';

interface SharedRequest {
  document: unknown;
  key: string;
  response: Promise<GraphQLFetchResult<unknown>>;
  /** Sent in the current tick. */
  isSameTick: boolean;
  /** Called when a component uses the response: the entry is removed after `SHARED_MS`. */
  keepBriefly: () => void;
}

/** Components that appear when their screen has loaded still share the screen's response. */
const SHARED_MS = 500;

let shared: SharedRequest[] = [];

/** Called after each mutation, because earlier responses may be stale. */
export function clearSharedResponses(): void {
  shared = [];
}

interface Sharing {
  document: unknown;
  key: string;
  isRefetch: boolean;
  /** How long the response stays cached if no component uses it. */
  cacheMs?: number;
}

/**
 * Sends a query, or returns the response of the same query if it was sent a moment ago. A refetch never reuses a cached
 * response, only a request that was sent in the same tick.
 */
export function shareResponse<T>(
  { document, key, isRefetch, cacheMs = SHARED_MS }: Sharing,
  send: () => Promise<GraphQLFetchResult<T>>,
): Promise<GraphQLFetchResult<T>> {
  const existing = shared.find((entry) => entry.document === document && entry.key === key);
  if (existing && (existing.isSameTick || !isRefetch)) {
    existing.keepBriefly();
    return existing.response as Promise<GraphQLFetchResult<T>>;
  }
  const response = send();
  const remove = () => {
    shared = shared.filter((other) => other !== entry);
  };
  const removeAfter = (ms: number) =>
    void response.then((result) => {
      if (result && !result.isError) setTimeout(remove, ms);
      else remove();
    }, remove);
  const entry: SharedRequest = {
    document,
    key,
    response,
    isSameTick: true,
    keepBriefly: () => removeAfter(SHARED_MS),
  };
  shared = [...shared.filter((other) => other !== existing), entry];
  setTimeout(() => {
    entry.isSameTick = false;
  });
  removeAfter(cacheMs);
  return response;
}
