import { useState } from 'react';
import { within } from '../utils/within';
import { useLater } from './useLater';

/** After this time the button acts on the data that the app already has. */
const MAX_WAIT_MS = 4000;

/**
 * - "fresh": the data has loaded.
 * - "known": it hasn't, because the request failed or took too long.
 * - "left": the user has left the screen meanwhile. They may return much later, when they no longer expect the button's
 *   action, so it must not open anything or ask for the lock.
 */
export type Refetched = 'fresh' | 'known' | 'left';

/**
 * For buttons whose action depends on data that may have changed since the screen was opened, such as the balance:
 *
 *     if ((await refetchFirst(loadFunds)) !== 'left') withdraw(stores.user.fundsSummary);
 *
 * While `isRefetching` is true, the button has to show that it is busy.
 */
export function useRefetchFirst() {
  const { isInFront } = useLater();
  const [isRefetching, setIsRefetching] = useState(false);

  async function refetchFirst(load: () => Promise<boolean>, maxWaitMs = MAX_WAIT_MS): Promise<Refetched> {
    setIsRefetching(true);
    const isLoaded = await within(maxWaitMs, load);
    setIsRefetching(false);
    if (!isInFront()) return 'left';
    return isLoaded ? 'fresh' : 'known';
  }
  return { refetchFirst, isRefetching };
}
