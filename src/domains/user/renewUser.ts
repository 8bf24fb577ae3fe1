import { dataOf } from '../../api/dataOf';
import { graphQLFetcher } from '../../api/graphQLFetcher';
import { type UserDetail, userQuery } from '../../operations/shared';
import { watchPerson } from '../../stores/session';
import { stores } from '../../stores/stores';
import { isQualifiedSubscriber } from '../../stores/subscription';
import { keepOut, refusalFor } from '../auth/phoneLogin';

/** Keeps a fresh record, and what follows from it for the session. */
function keep(record: UserDetail) {
  const { session, user } = stores;
  user.setUserDetail(record);
  session.setIsVarnHandleSet(!!record.varnHandle);
  session.setIsNoCheckingAccountsWithULSNot3(
    !isQualifiedSubscriber(record) && record.checkingAccountsLinked === 0,
  );
  // Whoever still has to pass the lock hears it after that.
  const refusal = session.isAuthenticated && !session.kivoPINRequired && refusalFor(record);
  if (refusal) keepOut(refusal);
}

/** Loads are counted: the last one begun, the one whose record is kept, the first one that knows the last change. */
let begun = 0;
let kept = 0;
let needed = 0;

async function ask(own: number, token: string): Promise<boolean> {
  const isSameUser = watchPerson();
  const isOld = kept < needed || !stores.user.detail?.userId;
  const answer = await graphQLFetcher(userQuery, { token, isVGS: true, bypassDedup: isOld });
  // Held back: the stored record came a moment ago.
  if (answer && !answer.isError && !answer.data) return true;
  const record = dataOf(answer)?.getUser;
  if (!record?.userId) {
    needed = Math.max(needed, own + 1);
    return false;
  }
  // The user may have signed out while this request ran.
  if (!isSameUser()) return false;
  // A late answer never takes the place of a newer one.
  if (own < kept) return true;
  kept = own;
  keep(record);
  return true;
}

let underway: { own: number; token: string; end: Promise<boolean> } | undefined;

/**
 * Asks for the person's record, and tells whether a fresh one is stored now. Pages that open one after the other share
 * a request, unless the record has changed since.
 */
export function loadUser(): Promise<boolean> {
  const token = stores.session.idToken;
  if (!token) return Promise.resolve(false);
  if (underway && underway.token === token && underway.own >= needed) return underway.end;
  begun += 1;
  const load = { own: begun, token, end: ask(begun, token) };
  underway = load;
  load.end.finally(() => {
    if (underway === load) underway = undefined;
  });
  return load.end;
}

/** The stored record is an old one: the next page asks for another, however soon it opens. */
export function outdateUser(): void {
  needed = begun + 1;
}

/** For whoever changed something of the person: all pages show the new record, as soon as it has come. */
export function renewUser(): Promise<boolean> {
  outdateUser();
  return loadUser();
}
