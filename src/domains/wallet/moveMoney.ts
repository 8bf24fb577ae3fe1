import { when } from 'mobx';
import { type GraphQLFetchResult, isUnknown } from '../../api/graphQLFetcher';
import { NO_RESPONSE } from '../../constants/messages';
import { type UnlockFor, unlock } from '../../security/unlock';
import { services } from '../../services/services';
import type { MoneyState } from '../../stores/session';
import { stores } from '../../stores/stores';
import { captureException } from '../../telemetry/crashReporting';
import { renewUser } from '../user/renewUser';
import { loadFunds } from './loadFunds';

export type MoneyOutcome<T> =
  | { kind: 'done'; data: T }
  /** Nothing moved, and this is why. */
  | { kind: 'refused'; message: string; code?: string; isOffline?: true }
  /**
   * There is nothing to tell. Nothing was sent, since the lock wasn't passed or other money is on its way; or the person
   * has signed out, and the next one must not hear of it.
   */
  | { kind: 'notSent' }
  /** It may have moved or not. What may have changed was asked for anew before this is told. */
  | { kind: 'unknown' };

export interface Movement<T> {
  /** The flow that has to pass the lock first, or "none". */
  lock: UnlockFor | 'none';
  /** The person dismissed the phone's lock, and tries again. */
  onUnlockAgain?: () => void;
  /**
   * Runs once, after the lock. Hands back the answer of the call that moves the money; where several steps follow each
   * other, the first outcome that ends them. A check that stays unanswered has moved nothing: it is refused.
   */
  send: () => Promise<GraphQLFetchResult<T> | MoneyOutcome<T>>;
}

const NOT_SENT = { kind: 'notSent' } as const;

function outcomeOf<T>(answer: GraphQLFetchResult<T> | MoneyOutcome<T>): MoneyOutcome<T> {
  if (!answer) return { kind: 'refused', message: services.t.do('error.fallback.network'), isOffline: true };
  if ('kind' in answer) return answer;
  if (isUnknown(answer)) return { kind: 'unknown' };
  if (answer.isError)
    return { kind: 'refused', message: answer.error.message || NO_RESPONSE, code: answer.error.code };
  return answer.data === null
    ? { kind: 'refused', message: NO_RESPONSE }
    : { kind: 'done', data: answer.data };
}

async function ended<T>(send: Movement<T>['send']): Promise<MoneyOutcome<T>> {
  try {
    return outcomeOf(await send());
  } catch (error) {
    captureException(error);
    return { kind: 'unknown' };
  }
}

/** What a movement of money can change. True when all of it has come. */
export async function loadAnew(): Promise<boolean> {
  const fresh = await Promise.all([loadFunds(), renewUser()]);
  return fresh.every(Boolean);
}

/** Lets the next movement through only if what the last one may have changed has come. */
export async function settleDoubt(): Promise<void> {
  const { session } = stores;
  session.setMoneyState('checking');
  const isFresh = await loadAnew();
  if (session.moneyState !== 'checking') return;
  session.setMoneyState(isFresh ? 'checked' : 'unknown');
  session.setIsMoneySent(!isFresh);
}

const BUSY: readonly (MoneyState | null)[] = ['moving', 'paying by card', 'checking'];
/** Whether a money movement is running, from any screen. No other one can start until it ends. */
export const isBusy = () => BUSY.includes(stores.session.moneyState);

/**
 * The one way in which money moves: withdrawing, paying, sending, refunding, subscribing, buying. From the press to
 * the outcome nothing else moves, whichever page asks, and nothing is ever sent again by itself.
 */
export async function moveMoney<T>({ lock, onUnlockAgain, send }: Movement<T>): Promise<MoneyOutcome<T>> {
  const { session } = stores;
  const { nav } = services;
  if (isBusy()) return NOT_SENT;
  if (session.moneyState === 'unknown') {
    await settleDoubt();
    return NOT_SENT;
  }
  session.setMoneyState('moving');
  const { generation } = nav;
  // Whoever signed out meanwhile took the state along; the next person's money is none of ours.
  const isSignedOut = () => nav.generation !== generation;

  const isUnlocked = lock === 'none' || (await unlock(lock, onUnlockAgain));
  if (isSignedOut()) return NOT_SENT;
  if (!isUnlocked) {
    session.setMoneyState(null);
    return NOT_SENT;
  }
  session.setIsMoneySent(true);
  const outcome = await ended(send);
  if (isSignedOut()) return NOT_SENT;
  if (outcome.kind === 'unknown') await settleDoubt();
  else {
    session.setIsMoneySent(false);
    session.setMoneyState(null);
    void loadAnew();
  }
  return isSignedOut() ? NOT_SENT : outcome;
}

/**
 * For money from other users, which is credited without a tap: waits until no other movement is running. If the outcome
 * of an earlier movement is unknown, its data is refetched first. The notice about that movement stays for the next
 * screen that moves money.
 */
export async function moveInTurn<T>(send: Movement<T>['send']): Promise<MoneyOutcome<T>> {
  const { session } = stores;
  const { nav } = services;
  const { generation } = nav;
  const isSignedOut = () => nav.generation !== generation;

  // `when` resolves a moment later, and another movement may have started by then.
  while (isBusy()) await when(() => !isBusy());
  if (!isSignedOut() && session.moneyState === 'unknown') await settleDoubt();
  if (isSignedOut()) return NOT_SENT;
  const before = session.moneyState;
  const outcome = await moveMoney({ lock: 'none', send });
  if (before === 'checked' && !session.moneyState && !isSignedOut()) session.setMoneyState(before);
  return outcome;
}
