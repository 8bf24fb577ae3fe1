/** How long an answer may take, wherever nothing else is said. */
export const ANSWER_MS = 30_000;

/** Fetches and reads an answer. One that isn't there in time is given up and rejects, as a broken connection does. */
export function fetchWithin<T>(
  ms: number,
  url: string,
  read: (response: Response) => Promise<T> | T,
  init?: RequestInit,
): Promise<T> {
  const limit = new AbortController();
  return new Promise((resolve, reject) => {
    const timer = setTimeout(() => {
      reject(new Error('No answer in time'));
      limit.abort();
    }, ms);
    const end = () => clearTimeout(timer);
    fetch(url, { ...init, signal: limit.signal })
      .then(read)
      .then(resolve, reject)
      .finally(end);
  });
}
