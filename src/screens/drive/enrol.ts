import { dataOf } from '../../api/dataOf';
import { isUnknown } from '../../api/graphQLFetcher';
import { noticeDrives } from '../../domains/drive/noticeDrives';
import { renewUser } from '../../domains/user/renewUser';
import type { GraphQLFetch } from '../../hooks/useGraphQLFetch';
import {
  activateKivodriver,
  createKivodriver,
  getKivodriverStatus,
  getKivodriveSupportedStateDetails,
  getKivodriveUser,
} from '../../operations/drive';
import { problemIn } from '../../services/problemIn';
import { services } from '../../services/services';
import { watchPerson } from '../../stores/session';

export type Enrolment =
  | { kind: 'driving' }
  /** The backend said so: the person's state isn't covered, or it has no driver for them. */
  | { kind: 'notAvailable' | 'noDriver' }
  /** It can be tried again. */
  | { kind: 'failed'; message: string }
  | { kind: 'signedOut' };

const NOT_NOTICED = 'We couldn’t get your phone ready to notice your drives. Please try again.';

const failed = (message: string | undefined): Enrolment => ({
  kind: 'failed',
  message: message ?? services.t.do('error.fallback.technical'),
});

/** The person's driver: a new one, or the one that an earlier try has made. */
async function driverFor(fetch: GraphQLFetch): Promise<string | Enrolment> {
  const created = await fetch(createKivodriver);
  const id = dataOf(created)?.createKivodriver?.currentDriver?.id;
  if (id) return id;
  const known = await fetch(getKivodriveUser);
  const driver = dataOf(known)?.getKivodriveUser?.currentDriver;
  if (driver?.id) return driver.id;
  const problem = problemIn(created) ?? problemIn(known);
  return problem ? failed(problem) : { kind: 'noDriver' };
}

/** Why the driver isn't active; undefined when they are. After a lost answer they may be all the same. */
async function problemOfActivating(fetch: GraphQLFetch): Promise<string | undefined> {
  const answer = await fetch(activateKivodriver);
  if (dataOf(answer)?.activateKivodriver) return undefined;
  if (isUnknown(answer)) {
    const standing = await fetch(getKivodriverStatus);
    if (dataOf(standing)?.getKivodriverStatus?.driverId) return undefined;
  }
  return problemIn(answer) ?? services.t.do('error.fallback.technical');
}

/** Takes somebody into the driving programme. However often it is tried, there is one driver in the end. */
export async function enrol(fetch: GraphQLFetch): Promise<Enrolment> {
  const isSameUser = watchPerson();

  const answer = await fetch(getKivodriveSupportedStateDetails);
  const state = dataOf(answer)?.getKivodriveSupportedStateDetails;
  if (!state) return failed(problemIn(answer));
  if (!state.isSupportedState) return { kind: 'notAvailable' };

  const driver = await driverFor(fetch);
  if (!isSameUser()) return { kind: 'signedOut' };
  if (typeof driver !== 'string') return driver;
  if (!(await noticeDrives(driver))) return failed(NOT_NOTICED);
  const problem = await problemOfActivating(fetch);
  if (!isSameUser()) return { kind: 'signedOut' };
  if (problem) return failed(problem);
  void renewUser();
  return { kind: 'driving' };
}
