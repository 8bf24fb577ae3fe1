import { observable, runInAction } from 'mobx';

export interface LoggedRequest {
  id: number;
  method: string;
  url: string;
  status?: number;
  ms?: number;
}

const KEPT = 100;

/** The app's requests, newest first: where to, and how they ended. What they carried is nobody's business here. */
export const networkLog = observable.array<LoggedRequest>([], { deep: false });

let isWatching = false;
let count = 0;

const put = (request: LoggedRequest) =>
  runInAction(() => {
    const others = networkLog.filter(({ id }) => id !== request.id);
    networkLog.replace([request, ...others].sort((a, b) => b.id - a.id).slice(0, KEPT));
  });

/** From the first look on, every request is listed. */
export function watchNetwork(): void {
  if (isWatching) return;
  isWatching = true;
  const send = globalThis.fetch;
  globalThis.fetch = async (input, init) => {
    const address = input instanceof Request ? input.url : String(input);
    const request = { id: ++count, method: init?.method ?? 'GET', url: address.split('?')[0] ?? '' };
    const started = Date.now();
    put(request);
    try {
      const answer = await send(input, init);
      put({ ...request, status: answer.status, ms: Date.now() - started });
      return answer;
    } catch (error) {
      put({ ...request, status: 0, ms: Date.now() - started });
      throw error;
    }
  };
}
