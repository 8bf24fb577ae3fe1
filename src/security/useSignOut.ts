import { runInAction } from 'mobx';
import { useCallback, useState } from 'react';
import { graphQLFetcher } from '../api/graphQLFetcher';
import { MarketingAutomationSuite } from '../identity/MarketingAutomationSuite';
import { resetMixpanel, setUserSentry } from '../identity/userIdentity';
import { signOutMutation } from '../operations/auth';
import { deleteToken } from '../push/push';
import { services } from '../services/services';
import { forgetPerson, stores } from '../stores/stores';
import { within } from '../utils/within';
import { stopNoticingDrives } from './stopNoticingDrives';

/** How long the backend and the push service may hold up a sign-out. */
const WAIT_MS = 4000;

/** A step that fails must not keep the next ones from clearing what is personal. */
function attempt(step: () => void) {
  try {
    step();
  } catch {
    // The person wants out; there is nothing to show them.
  }
}

async function end(onDone?: () => void): Promise<void> {
  const { session } = stores;
  const { nav } = services;
  session.setIsSignoutInProgress(true);

  const { accessToken, idToken } = session;
  await within(WAIT_MS, () =>
    graphQLFetcher(signOutMutation, { variables: { input: { accessToken } }, token: idToken }),
  );
  await within(WAIT_MS, deleteToken);
  attempt(() => setUserSentry());
  const redrawn = onDone && nav.whenChanged();
  // In one go, so that the root is drawn once, without the pages that the person had open.
  runInAction(() => {
    forgetPerson();
    if (session.isAuthenticated || session.idToken || session.email || session.phoneNumber) {
      session.clear();
      session.setIsAuthenticated(false);
    }
    nav.forgetPages();
  });
  attempt(MarketingAutomationSuite.signOutFromIterable);
  attempt(resetMixpanel);
  session.setIsSignoutInProgress(false);
  if (!onDone) return;
  // What follows opens its page in the root as it is drawn now, signed out.
  await redrawn;
  onDone();
}

let running = Promise.resolve();

/**
 * Ends the session here and at the backend. One at a time: whoever asks meanwhile only waits for the end of it, so that
 * several calls with an expired token all come back to somebody who is signed out.
 */
function endOnce(onDone?: () => void): Promise<void> {
  if (!stores.session.isSignoutInProgress) running = end(onDone);
  return running;
}

/** For people who want out: their drives are no longer recorded on this phone either. */
export async function signOut(onDone?: () => void): Promise<void> {
  // Noted at once, for whoever closes the app meanwhile.
  stores.settings.setIsDriverLeft(true);
  await endOnce(onDone);
  // Only now: an open page could set the recording up again.
  await within(WAIT_MS, stopNoticingDrives);
}

/**
 * The backend no longer takes this token: whoever had it is signed out, and the landing tells them why. Unless somebody
 * else's token has taken its place meanwhile. Drives are recorded on: a lost one is missing in the driver's score.
 */
export async function endSession(token: string | null): Promise<void> {
  const { session } = stores;
  if (!token || session.idToken !== token) return;
  if (!session.isSignoutInProgress) session.setHasSessionEnded(true);
  await endOnce();
}

export function useSignOut() {
  const [loading, setLoading] = useState(false);
  const signOutHere = useCallback(async (onDone?: () => void) => {
    setLoading(true);
    await signOut(onDone);
    setLoading(false);
  }, []);
  /**
   * For whoever asks for it: the next start doesn't sign in by the phone's lock again. That is off only once the sign-out
   * has begun: whoever closes the app in between would leave it open to anyone.
   */
  function signOutForGood(): Promise<void> {
    const end = signOutHere();
    stores.settings.setBiometricEnabled(false);
    return end;
  }
  return { loading, signOut: signOutHere, signOutForGood };
}
