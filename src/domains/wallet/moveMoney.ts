import { when } from 'mobx';
import { type GraphQLFetchResult, isUnknown } from '../../api/graphQLFetcher';
import { NO_RESPONSE } from '../../constants/messages';
import { type UnlockFor, unlock } from '../../security/unlock';
import { services } from '../../services/services';
import { readMoneyState, readMoneyUserId } from '../../stores/readers';
import { type MoneyState, watchUser } from '../../stores/session';
import { stores } from '../../stores/stores';
import { captureException } from '../../telemetry/crashReporting';
import { renewUser } from '../user/renewUser';
import { loadFunds } from './loadFunds';
import { currentBalance, hasChanged, mayBeRunning, whenOver } from './slowMovement';

export type MoneyOutcome<T> =
  | { kind: 'done'; data: T }
  /** No money moved. `message` is the reason. */
  | { kind: 'refused'; message: string; code?: string; isOffline?: true }
  /**
   * There is nothing to report. No request was sent, because the user didn't pass the lock or another movement is
   * running. Or the user has signed out, and the next user must not see the outcome.
   */
  | { kind: 'notSent' }
  /** The money may have moved or not. The balance was requested again, at a time when the backend must be done. */
  | { kind: 'unknown' };

export interface Movement<T> {
  /** The flow whose lock the user has to pass first, or "none". */
  lock: UnlockFor | 'none';
  /** Called when the user has dismissed the prompt of the lock and tries again. */
  onUnlockAgain?: () => void;
  /**
   * Runs once, after the lock. Returns the result of the request that moves the money, or, if there are several steps,
   * the first outcome that ends them. A check that gets no response has moved no money, so it has to return "refused".
   * If the steps before that request can take long, call `willMoveNow` right before it. The user may have spent money on
   * another phone since they agreed to the amount: `useWithdrawal` shows how to check that first.
   */
  send: (willMoveNow: () => void) => Promise<GraphQLFetchResult<T> | MoneyOutcome<T>>;
}

const NOT_SENT = { kind: 'notSent' } as const;

function outcomeOf<T>(result: GraphQLFetchResult<T> | MoneyOutcome<T>): MoneyOutcome<T> {
  if (!result) return { kind: 'refused', message: services.t.do('error.fallback.network'), isOffline: true };
  if ('kind' in result) return result;
  if (isUnknown(result)) return { kind: 'unknown' };
  if (result.isError)
    return { kind: 'refused', message: result.error.message || NO_RESPONSE, code: result.error.code };
  return result.data === null
    ? { kind: 'refused', message: NO_RESPONSE }
    : { kind: 'done', data: result.data };
}

async function runSend<T>(send: () => ReturnType<Movement<T>['send']>): Promise<MoneyOutcome<T>> {
  try {
    return outcomeOf(await send());
  } catch (error) {
    captureException(error);
    return { kind: 'unknown' };
  }
}

/**
 * Refetches everything that a money movement can change. Resolves with true if all of it has loaded. This usually runs in
 * the background, so an expired token doesn't sign the user out, unless `keepsSession` is false.
 */
export async function refetchMoney({ keepsSession = true } = {}): Promise<boolean> {
  const fresh = await Promise.all([loadFunds({ keepsSession }), renewUser()]);
  return fresh.every(Boolean);
}

/**
 * Runs after an unknown outcome. Until the refetch succeeds, no other money can move. If the balance is still the same,
 * the backend may not be done yet: then this waits as long as the request may take, and refetches again.
 */
export async function checkLastMovement(options?: { keepsSession: boolean }): Promise<void> {
  const { session, preference } = stores;
  const isSameUser = watchUser();
  const { sentAt, balance } = preference.unfinishedOf(readMoneyUserId());
  session.setMoneyState('checking');
  let isFresh = await refetchMoney(options);
  const shownBalance = currentBalance();
  if (isSameUser() && isFresh && mayBeRunning(sentAt) && !hasChanged(balance, shownBalance)) {
    await whenOver(sentAt);
    isFresh = isSameUser() && (await refetchMoney());
  }
  if (!isSameUser()) return;
  const end = hasChanged(shownBalance, currentBalance()) ? 'changed' : 'checked';
  session.setMoneyState(isFresh ? end : 'unknown');
}

const BUSY: readonly (MoneyState | null)[] = ['moving', 'paying by card', 'checking'];
/** Whether a money movement is running, from any screen. No other one can start until it ends. */
export const isBusy = () => BUSY.includes(stores.session.moneyState);

const CHECKED: readonly (MoneyState | null)[] = ['checked', 'changed'];
/** Whether the outcome of the last movement was unknown, and everything that it can have changed was refetched. */
export const isChecked = (state = stores.session.moneyState) => CHECKED.includes(state);

/**
 * All money moves through this function: withdrawals, payments, refunds, subscriptions and purchases. Only one movement
 * runs at a time, whichever screen starts it, and no request is ever repeated automatically.
 */
export async function moveMoney<T>({ lock, onUnlockAgain, send }: Movement<T>): Promise<MoneyOutcome<T>> {
  const { session, preference } = stores;
  if (isBusy()) return NOT_SENT;
  if (readMoneyState() === 'unknown') {
    // The user has tapped a button. With an expired token they have to sign in, or no money could ever move again.
    await checkLastMovement({ keepsSession: false });
    return NOT_SENT;
  }
  session.setMoneyState('moving');
  // A sign-out resets `moneyState`. From then on it belongs to the next user, and this movement must not change it.
  const isSameUser = watchUser();

  const isUnlocked = lock === 'none' || (await unlock(lock, onUnlockAgain));
  if (!isSameUser()) return NOT_SENT;
  if (!isUnlocked) {
    session.setMoneyState(null);
    return NOT_SENT;
  }
  const userId = readMoneyUserId();
  function saveMovement() {
    if (isSameUser())
      preference.setUnfinished(userId, { isMoneySent: true, sentAt: Date.now(), balance: currentBalance() });
  }
  saveMovement();
  const outcome = await runSend(() => send(saveMovement));
  // After a sign-out nobody sees the outcome, so the same user has to learn later that money may have moved. Only a
  // refusal means that none has, for example because of the expired token that has ended the session.
  if (outcome.kind === 'refused' || (outcome.kind !== 'unknown' && isSameUser()))
    preference.setUnfinished(userId, { isMoneySent: false });
  if (!isSameUser()) return NOT_SENT;
  if (outcome.kind === 'unknown') await checkLastMovement();
  else {
    session.setMoneyState(null);
    void refetchMoney();
  }
  return isSameUser() ? outcome : NOT_SENT;
}

/**
 * For money from other users, which is credited without a tap: waits until no other movement is running. If the outcome
 * of an earlier movement is unknown, its data is refetched first. The notice about that movement stays for the next
 * screen that moves money, also after a restart.
 */
export async function moveInTurn<T>(send: Movement<T>['send']): Promise<MoneyOutcome<T>> {
  const { session, preference } = stores;
  const isSameUser = watchUser();

  // `when` resolves a moment later, and another movement may have started by then.
  while (isBusy()) await when(() => !isBusy());
  if (isSameUser() && readMoneyState() === 'unknown') await checkLastMovement();
  // `moveMoney` would check again, as after a tap, and an expired token would then sign the user out.
  if (!isSameUser() || readMoneyState() === 'unknown') return NOT_SENT;
  const previousState = session.moneyState;
  const { isMoneySent, sentAt, balance } = preference.unfinishedOf(readMoneyUserId());
  const outcome = await moveMoney({ lock: 'none', send });
  if (isChecked(previousState) && !session.moneyState && isSameUser()) {
    session.setMoneyState(previousState);
    preference.setUnfinished(readMoneyUserId(), { isMoneySent, sentAt, balance });
  }
  return outcome;
}
