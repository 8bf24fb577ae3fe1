import { reaction } from 'mobx';
import { AppState } from 'react-native';
import { dataOf } from '../api/dataOf';
import { graphQLFetcher } from '../api/graphQLFetcher';
import { noticeDrives } from '../domains/drive/noticeDrives';
import { getKivodriverStatus } from '../operations/drive';
import { onConnectivity } from '../platform/connectivity';
import { telematics } from '../platform/telematics';
import { stores } from '../stores/stores';

const { session, user } = stores;

const readPerson = () => (session.isAuthenticated ? user.detail?.userId : undefined);
const isDriver = () => !!user.detail?.featuresExplored?.zendrive;

/** Tells whether there is nothing left to do: the drives are noticed, or the person is no driver any more. */
async function noticeOwnDrives(): Promise<boolean> {
  const token = session.idToken;
  const answer = await graphQLFetcher(getKivodriverStatus, { token });
  const status = dataOf(answer)?.getKivodriverStatus;
  if (!status || session.idToken !== token) return false;
  return !status.driverId || noticeDrives(status.driverId);
}

/**
 * Sees to it that this phone notices the drives of whoever signs in, and no longer those of somebody before them, whose
 * session may have expired without a logout. What failed, here or at the start, is tried again when the app or the connection comes back: a drive that nobody noticed
 * is lost.
 */
export function followDriver(): () => void {
  let last = readPerson();
  let isDone = telematics.isRecording();

  async function follow() {
    const person = readPerson();
    if (!person) return;
    isDone = true;
    if (person !== last) await telematics.teardown();
    last = person;
    if (isDriver()) isDone = await noticeOwnDrives();
  }
  const tryAgain = (mayHelp: boolean) => {
    if (mayHelp && !isDone) void follow();
  };

  // A sign-in can bring the record piece by piece.
  const stopFollowing = reaction(() => [readPerson(), isDriver()].join(), follow);
  const stopListening = onConnectivity(tryAgain);
  const returns = AppState.addEventListener('change', (state) => tryAgain(state === 'active'));
  return () => {
    stopFollowing();
    stopListening();
    returns.remove();
  };
}
