import { dataOf } from '../../api/dataOf';
import { graphQLFetcher } from '../../api/graphQLFetcher';
import { type UserDetail, userQuery } from '../../operations/user';
import { watchUser } from '../../stores/session';
import { stores } from '../../stores/stores';
import { isQualifiedSubscriber } from '../../stores/subscription';
import { endAccess, refusalFor } from '../auth/accountAccess';
import { checkPhone } from '../auth/checkPhone';

/** Stores a new user record and updates what the session derives from it. */
function storeRecord(record: UserDetail) {
  const { session, user, preference } = stores;
  user.setUserDetail(record);
  // Which bank was requested only matters until the first one is imported.
  if (record.plaidAccountsLinked) preference.setUnfinished(record.userId, { requestedBankId: undefined });
  session.setIsVarnHandleSet(!!record.varnHandle);
  session.setIsNoCheckingAccountsWithULSNot3(
    !isQualifiedSubscriber(record) && record.checkingAccountsLinked === 0,
  );
  // A locked app checks this after it was unlocked.
  const refusal = session.isAuthenticated && !session.kivoPINRequired && refusalFor(record);
  if (refusal) endAccess(refusal);
}

/**
 * Requests are numbered. These are the latest one, the one whose record is stored, and the first one that was sent
 * after the last change of the record.
 */
let latestId = 0;
let storedId = 0;
let firstFreshId = 0;

async function requestUser(requestId: number, token: string): Promise<boolean> {
  const isSameUser = watchUser();
  const isStale = storedId < firstFreshId || !stores.user.detail?.userId;
  const result = await graphQLFetcher(userQuery, { token, isVGS: true, bypassDedup: isStale });
  // The request was held back as a repetition: the stored record is only seconds old.
  if (result && !result.isError && !result.data) return true;
  let record = dataOf(result)?.getUser;
  if (await checkPhone(token, record)) {
    record = dataOf(await graphQLFetcher(userQuery, { token, isVGS: true, bypassDedup: true }))?.getUser;
  }
  if (!record?.userId) {
    firstFreshId = Math.max(firstFreshId, requestId + 1);
    return false;
  }
  // The user may have signed out while this request ran.
  if (!isSameUser()) return false;
  // A late response must not replace a newer record.
  if (requestId < storedId) return true;
  storedId = requestId;
  storeRecord(record);
  return true;
}

let pending: { requestId: number; token: string; end: Promise<boolean> } | undefined;

/**
 * Loads the user's record. Resolves with true if the stored record is fresh now. Screens that open one after the other
 * share a request, unless the record has changed since it was sent.
 */
export function loadUser(): Promise<boolean> {
  const token = stores.session.idToken;
  if (!token) return Promise.resolve(false);
  if (pending && pending.token === token && pending.requestId >= firstFreshId) return pending.end;
  latestId += 1;
  const load = { requestId: latestId, token, end: requestUser(latestId, token) };
  pending = load;
  load.end.finally(() => {
    if (pending === load) pending = undefined;
  });
  return load.end;
}

/** Whether the stored record may be outdated, because the last request for it failed or hasn't been sent yet. */
export const isUserStale = (): boolean => storedId < firstFreshId;

/** Marks the stored record as stale: the next screen that opens requests it again, even within seconds. */
export function outdateUser(): void {
  firstFreshId = latestId + 1;
}

/** Call this after a change to the user's record on the backend. All screens show the new record when it has loaded. */
export function renewUser(): Promise<boolean> {
  outdateUser();
  return loadUser();
}
