import { observable, runInAction } from 'mobx';

export interface LoggedRequest {
  id: number;
  method: string;
  url: string;
  status?: number;
  ms?: number;
}

const MAX_REQUESTS = 100;

/**
 * The requests of the app, newest first. Headers, parameters and bodies aren't listed, because they contain personal
 * data.
 */
export const networkLog = observable.array<LoggedRequest>([], { deep: false });

let isWatching = false;
let count = 0;

const update = (request: LoggedRequest) =>
  runInAction(() => {
    const others = networkLog.filter(({ id }) => id !== request.id);
    networkLog.replace([request, ...others].sort((a, b) => b.id - a.id).slice(0, MAX_REQUESTS));
  });

/** Lists all requests from now on. */
export function watchNetwork(): void {
  if (isWatching) return;
  isWatching = true;
  const send = globalThis.fetch;
  globalThis.fetch = async (input, init) => {
    const address = input instanceof Request ? input.url : String(input);
    const request = { id: ++count, method: init?.method ?? 'GET', url: address.split('?')[0] ?? '' };
    const started = Date.now();
    update(request);
    try {
      const response = await send(input, init);
      update({ ...request, status: response.status, ms: Date.now() - started });
      return response;
    } catch (error) {
      update({ ...request, status: 0, ms: Date.now() - started });
      throw error;
    }
  };
}
