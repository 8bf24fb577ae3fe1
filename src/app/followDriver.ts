import { reaction } from 'mobx';
import { AppState } from 'react-native';
import { dataOf } from '../api/dataOf';
import { graphQLFetcher } from '../api/graphQLFetcher';
import { recordDrives } from '../domains/drive/recordDrives';
import { getKivodriverStatus } from '../operations/drive';
import { onConnectivity } from '../platform/connectivity';
import { telematics } from '../platform/telematics';
import { watchUser } from '../stores/session';
import { stores } from '../stores/stores';

const { session, user } = stores;

const readUserId = () => (session.isAuthenticated ? user.detail?.userId : undefined);
const isDriver = () => !!user.detail?.featuresExplored?.zendrive;

/**
 * Records the user's drives, or stops that if they have left the driving program, for example on another phone. Returns
 * whether it succeeded.
 */
async function recordOwnDrives(): Promise<boolean> {
  const isSameUser = watchUser();
  const wasRecording = telematics.isRecording();
  const result = await graphQLFetcher(getKivodriverStatus, { token: session.idToken });
  const status = dataOf(result)?.getKivodriverStatus;
  if (!status || !isSameUser()) return false;
  if (status.driverId) return recordDrives(status.driverId);
  // The user may have joined again since the request was sent.
  if (telematics.isRecording() === wasRecording) await telematics.teardown();
  return true;
}

/**
 * Records the drives of the signed-in user on this phone, and no longer those of the last user, whose session may have
 * expired without a sign-out. Failed steps are repeated when the connection comes back, because unrecorded drives are
 * lost. When the user returns to the app, this checks whether they are still in the driving program.
 */
export function followDriver(): () => void {
  // Recording would fail each time, and each failure is followed by a new attempt when the user returns to the app.
  if (!telematics.canRecord()) return () => undefined;
  let lastUserId = readUserId();
  let isDone = telematics.isRecording();

  async function follow() {
    const userId = readUserId();
    if (!userId) return;
    isDone = true;
    if (userId !== lastUserId) await telematics.teardown();
    lastUserId = userId;
    // The record of users who have left the program elsewhere may no longer say that they are drivers.
    if (isDriver() || telematics.isRecording()) isDone = await recordOwnDrives();
  }

  // The parts of the user's record can arrive one after the other.
  const stopFollowing = reaction(() => [readUserId(), isDriver()].join(), follow);
  const stopListening = onConnectivity((isConnected) => {
    if (isConnected && !isDone) void follow();
  });
  const returns = AppState.addEventListener('change', (state) => {
    if (state === 'active' && (!isDone || telematics.isRecording())) void follow();
  });
  return () => {
    stopFollowing();
    stopListening();
    returns.remove();
  };
}
