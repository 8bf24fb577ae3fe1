import { runInAction } from 'mobx';
import { useState } from 'react';
import { graphQLFetcher } from '../api/graphQLFetcher';
import { MarketingAutomationSuite } from '../identity/MarketingAutomationSuite';
import { clearUserIdentity, resetMixpanel, setUserSentry } from '../identity/userIdentity';
import { signOutMutation } from '../operations/auth';
import { deleteToken } from '../push/push';
import { services } from '../services/services';
import { clearUserData, endChat, stores } from '../stores/stores';
import { within } from '../utils/within';
import { stopRecordingDrives } from './stopRecordingDrives';

/** A sign-out doesn't wait longer than this for the backend or the push service. */
const WAIT_MS = 4000;

/** If a step fails, the next ones must still clear the user's data. */
function attempt(step: () => void) {
  try {
    step();
  } catch {
    // The sign-out continues, and there is nothing to show to the user.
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
  attempt(clearUserIdentity);
  const redrawn = onDone && nav.whenChanged();
  // In one MobX action, so that the root renders only once, without the user's screens.
  runInAction(() => {
    clearUserData();
    if (session.isAuthenticated || session.idToken || session.email || session.phoneNumber) {
      session.clear();
      session.setIsAuthenticated(false);
    }
    nav.closeAllScreens();
  });
  attempt(MarketingAutomationSuite.signOutFromIterable);
  attempt(resetMixpanel);
  session.setIsSignoutInProgress(false);
  if (!onDone) return;
  // `onDone` opens a screen, which must not end up in the old root for signed-in users.
  await redrawn;
  onDone();
}

let running = Promise.resolve();

/**
 * Ends the session on the phone and at the backend. Calls during a sign-out wait for the same one, because several
 * requests can fail with the same expired token.
 */
function endOnce(onDone?: () => void): Promise<void> {
  if (!stores.session.isSignoutInProgress) running = end(onDone);
  return running;
}

/**
 * For users who choose to sign out, and for accounts that are deleted, blocked or under review. Unlike `endSession`, it
 * also stops the recording of their drives on this phone, and turns off biometrics: the next start would ask for them
 * before anybody could use the app.
 */
export async function signOut(onDone?: () => void): Promise<void> {
  const { settings } = stores;
  // Saved first: if the app is closed now, the next start stops the recording.
  settings.setIsDriverLeft(true);
  endChat();
  // Has to begin before biometrics are off: without a lock, a session that is still saved would be open to anyone.
  const end = endOnce(onDone);
  settings.setBiometricEnabled(false);
  // Only that lock needs the id, and nothing about the user may stay on the phone.
  settings.setLastUserId(null);
  await end;
  // Not earlier, because an open screen could start the recording again.
  await within(WAIT_MS, stopRecordingDrives);
}

/**
 * Called when the backend refuses a token. Signs the user out, and the landing screen explains why. Does nothing if
 * another session has replaced the token's. Drives are still recorded, because missing ones would lower the driver's
 * score.
 */
export async function endSession(token: string | null): Promise<void> {
  const { session } = stores;
  if (!token || session.idToken !== token) return;
  if (!session.isSignoutInProgress) session.setHasSessionEnded(true);
  await endOnce();
}

export function useSignOut() {
  const [loading, setLoading] = useState(false);
  async function signOutHere(onDone?: () => void): Promise<void> {
    setLoading(true);
    await signOut(onDone);
    setLoading(false);
  }
  return { loading, signOut: signOutHere };
}
