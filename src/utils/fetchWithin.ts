/** The time limit for requests without their own. */
export const RESPONSE_TIMEOUT_MS = 30_000;

/** Fetches and reads a response. Rejects if that takes longer than `ms`, as it does when the connection breaks. */
export function fetchWithin<T>(
  ms: number,
  url: string,
  read: (response: Response) => Promise<T> | T,
  init?: RequestInit,
): Promise<T> {
  const controller = new AbortController();
  return new Promise((resolve, reject) => {
    const timer = setTimeout(() => {
      reject(new Error('No answer in time'));
      controller.abort();
    }, ms);
    const stopTimer = () => clearTimeout(timer);
    fetch(url, { ...init, signal: controller.signal })
      .then(read)
      .then(resolve, reject)
      .finally(stopTimer);
  });
}
