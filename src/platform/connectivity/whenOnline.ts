import { isConnected, onConnectivity } from './index';

/** Fetches a part of the app. A browser may be offline just then: the part comes as soon as the connection is back. */
export async function whenOnline<T>(fetch: () => Promise<T>): Promise<T> {
  try {
    return await fetch();
  } catch (error) {
    if (await isConnected()) throw error;
  }
  let stop = () => {};
  await new Promise<void>((resolve) => {
    stop = onConnectivity((connected) => connected && resolve());
  });
  stop();
  return whenOnline(fetch);
}
