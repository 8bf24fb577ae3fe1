import { reaction } from 'mobx';
import { AppState } from 'react-native';
import { dataOf } from '../api/dataOf';
import { graphQLFetcher } from '../api/graphQLFetcher';
import { recordDrives } from '../domains/drive/recordDrives';
import { getKivodriverStatus } from '../operations/drive';
import { onConnectivity } from '../platform/connectivity';
import { telematics } from '../platform/telematics';
import { watchPerson } from '../stores/session';
import { stores } from '../stores/stores';

const { session, user } = stores;

const readUserId = () => (session.isAuthenticated ? user.detail?.userId : undefined);
const isDriver = () => !!user.detail?.featuresExplored?.zendrive;

/** Returns true if nothing is left to do: the drives are being recorded, or the user has left the driving program. */
async function recordOwnDrives(): Promise<boolean> {
  const isSameUser = watchPerson();
  const result = await graphQLFetcher(getKivodriverStatus, { token: session.idToken });
  const status = dataOf(result)?.getKivodriverStatus;
  if (!status || !isSameUser()) return false;
  return !status.driverId || recordDrives(status.driverId);
}

/**
 * Records the drives of the signed-in user on this phone, and no longer those of the last user, whose session may have
 * expired without a sign-out. Failed steps are repeated when the app or the connection comes back, because unrecorded
 * drives are lost.
 */
export function followDriver(): () => void {
  let lastUserId = readUserId();
  let isDone = telematics.isRecording();

  async function follow() {
    const userId = readUserId();
    if (!userId) return;
    isDone = true;
    if (userId !== lastUserId) await telematics.teardown();
    lastUserId = userId;
    if (isDriver()) isDone = await recordOwnDrives();
  }
  const retry = (isUseful: boolean) => {
    if (isUseful && !isDone) void follow();
  };

  // The parts of the user's record can arrive one after the other.
  const stopFollowing = reaction(() => [readUserId(), isDriver()].join(), follow);
  const stopListening = onConnectivity(retry);
  const returns = AppState.addEventListener('change', (state) => retry(state === 'active'));
  return () => {
    stopFollowing();
    stopListening();
    returns.remove();
  };
}
