import { reaction } from 'mobx';
import { graphQLFetcher } from '../api/graphQLFetcher';
import { noticeDrives } from '../domains/drive/noticeDrives';
import { getKivodriverStatus } from '../operations/drive';
import { telematics } from '../platform/telematics';
import { stores } from '../stores/stores';

const { session, user } = stores;

/** Notices the drives of whoever has just signed in, and no longer those of the last driver. */
async function changeDriver() {
  const token = session.idToken;
  const isDriver = user.detail?.featuresExplored?.zendrive;
  const answer = isDriver ? await graphQLFetcher(getKivodriverStatus, { token }) : undefined;
  if (session.idToken !== token) return;
  const driverId = answer && !answer.isError ? answer.data?.getKivodriverStatus?.driverId : undefined;
  // Even where nobody can tell: drives must not count for somebody else.
  if (driverId) await noticeDrives(driverId);
  else await telematics.teardown();
}

/** From the start on, which has seen to whoever was signed in by then. */
export const followDriver = (): (() => void) =>
  reaction(
    () => (session.isAuthenticated ? user.detail?.userId : undefined),
    (userId) => userId && changeDriver().catch(() => undefined),
  );
