import type { GraphQLFetchResult } from './graphQLFetcher';

interface Shared {
  document: unknown;
  key: string;
  answer: Promise<GraphQLFetchResult<unknown>>;
  /** Sent at this very moment. */
  isNew: boolean;
  /** From then on it is soon forgotten. */
  take: () => void;
}

/** A part of a page that comes once the page has loaded still gets the page's answer. */
const SHARED_MS = 500;

let shared: Shared[] = [];

/** After a change, what was asked before it serves nobody any more. */
export function clearSharedResponses(): void {
  shared = [];
}

interface Sharing {
  document: unknown;
  key: string;
  anew: boolean;
  /** How long the answer waits for the first to share it. */
  keptMs?: number;
}

/**
 * Sends what is only read, once for all parts of a page. Whoever wants it `anew` shares it only with those who ask at
 * the same moment.
 */
export function shareResponse<T>(
  { document, key, anew, keptMs = SHARED_MS }: Sharing,
  send: () => Promise<GraphQLFetchResult<T>>,
): Promise<GraphQLFetchResult<T>> {
  const same = shared.find((entry) => entry.document === document && entry.key === key);
  if (same && (same.isNew || !anew)) {
    same.take();
    return same.answer as Promise<GraphQLFetchResult<T>>;
  }
  const answer = send();
  const forget = () => {
    shared = shared.filter((other) => other !== entry);
  };
  const forgetAfter = (ms: number) =>
    void answer.then((result) => {
      if (result && !result.isError) setTimeout(forget, ms);
      else forget();
    }, forget);
  const entry: Shared = { document, key, answer, isNew: true, take: () => forgetAfter(SHARED_MS) };
  shared = [...shared.filter((other) => other !== same), entry];
  setTimeout(() => {
    entry.isNew = false;
  });
  forgetAfter(keptMs);
  return answer;
}
