import { reaction } from 'mobx';
import { dataOf } from '../../api/dataOf';
import { graphQLFetcher } from '../../api/graphQLFetcher';
import { updatePaymentStatusMutation } from '../../operations/tax';
import { stores } from '../../stores/stores';
import { sleep } from '../../utils/records';

const FIRST_PAUSE_MS = 2000;
const TRIES = 8;

const { preference, session, user } = stores;

const readPerson = () => (session.isAuthenticated && user.detail?.userId) || undefined;
const unrecordedTipOf = (userId?: string | null) =>
  preference.unrecordedTips.find((tip) => tip.userId === userId)?.tipAmount;

/** Users who have paid a tip since the app started: tax data loaded before that doesn't tell. */
const tippers = new Set<string>();

export const hasJustTipped = (userId?: string | null): boolean =>
  tippers.has(userId ?? '') || !!unrecordedTipOf(userId);

/** Users whose tip is being sent, so that a sign-in meanwhile doesn't send it a second time. */
const sending = new Set<string>();

/** Sends the paid tip of whoever is signed in until the backend has recorded it, their token expires or they leave. */
async function sendPaidTip(): Promise<void> {
  const userId = readPerson();
  if (!userId || sending.has(userId)) return;
  sending.add(userId);
  for (let tries = 1, pause = FIRST_PAUSE_MS; tries <= TRIES; tries++, pause *= 2) {
    const tipAmount = unrecordedTipOf(userId);
    if (!tipAmount || readPerson() !== userId) break;
    const token = session.idToken;
    let isExpired = false;
    const answer = await graphQLFetcher(updatePaymentStatusMutation, {
      token,
      variables: { input: { uniqueIdentifier: userId, tipAmount } },
      // The user reads our thanks at this moment. The tip is sent after their next sign-in.
      onTokenExpiry: async () => {
        isExpired = true;
      },
    });
    // Unless they have signed in again meanwhile.
    if (isExpired && session.idToken === token) break;
    if (dataOf(answer)) preference.setUnrecordedTip(userId, 0);
    else await sleep(pause);
  }
  sending.delete(userId);
}

/** Keeps a tip that was paid, also beyond a sign-out, until the backend has recorded it: it would ask for another. */
export function recordPaidTip(tipAmount: number): void {
  const userId = readPerson();
  if (!userId) return;
  tippers.add(userId);
  preference.setUnrecordedTip(userId, tipAmount);
  void sendPaidTip();
}

/** Sends a tip that is still to be recorded, at the start of the app and after each sign-in of whoever paid it. */
export const followPaidTips = (): (() => void) =>
  reaction(
    () => [readPerson(), session.idToken].join(),
    () => void sendPaidTip(),
    { fireImmediately: true },
  );
