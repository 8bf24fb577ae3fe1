import type { GraphQLFetch } from '../../hooks/useGraphQLFetch';
import { updatePaymentStatusMutation } from '../../operations/tax';
import { services } from '../../services/services';
import { stores } from '../../stores/stores';
import { sleep } from '../../utils/records';

const FIRST_PAUSE_MS = 2000;
const TRIES = 8;

/** Who has paid a tip since the app started, for as long as the backend may not know it. */
const tippers = new Set<string>();

export const hasJustTipped = (userId?: string | null): boolean => tippers.has(userId ?? '');

/**
 * Tells the backend what was given. Nobody waits for it, and a tip that was paid is told until the backend has heard,
 * or it would be asked for again.
 */
export async function recordTip(fetch: GraphQLFetch, tipAmount: number): Promise<void> {
  const { nav } = services;
  const { generation } = nav;
  const uniqueIdentifier = stores.user.detail?.userId;
  if (tipAmount && uniqueIdentifier) tippers.add(uniqueIdentifier);
  const options = { variables: { input: { uniqueIdentifier, tipAmount } } };
  for (let tries = 1, pause = FIRST_PAUSE_MS; tries <= TRIES; tries++, pause *= 2) {
    const answer = await fetch(updatePaymentStatusMutation, options);
    if ((answer && !answer.isError) || !tipAmount) return;
    await sleep(pause);
    if (nav.generation !== generation) return;
  }
}
