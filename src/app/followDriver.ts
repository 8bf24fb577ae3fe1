import { reaction } from 'mobx';
import { graphQLFetcher } from '../api/graphQLFetcher';
import { noticeDrives } from '../domains/drive/noticeDrives';
import { getKivodriverStatus } from '../operations/drive';
import { telematics } from '../platform/telematics';
import { stores } from '../stores/stores';

const { session, user } = stores;

const readPerson = () => (session.isAuthenticated ? user.detail?.userId : undefined);
const isDriver = () => !!user.detail?.featuresExplored?.zendrive;

async function noticeOwnDrives() {
  const token = session.idToken;
  const answer = await graphQLFetcher(getKivodriverStatus, { token });
  const driverId = answer && !answer.isError ? answer.data?.getKivodriverStatus?.driverId : undefined;
  if (driverId && session.idToken === token) await noticeDrives(driverId);
}

/**
 * Sees to it that this phone notices the drives of whoever signs in, and no longer those of somebody before them. The
 * start has seen to whoever was here by then.
 */
export function followDriver(): () => void {
  let last = readPerson();
  return reaction(
    // A sign-in can bring the record piece by piece.
    () => [readPerson(), isDriver()].join(),
    async () => {
      const person = readPerson();
      if (!person) return;
      if (person !== last) await telematics.teardown();
      last = person;
      if (isDriver()) await noticeOwnDrives();
    },
  );
}
