import { checkSuccess } from '../../api/checkSuccess';
import { dataOf } from '../../api/dataOf';
import { isUnknown } from '../../api/graphQLFetcher';
import { recordDrives } from '../../domains/drive/recordDrives';
import { DRIVE_UNAVAILABLE } from '../../domains/drive/refuseJoining';
import { renewUser } from '../../domains/user/renewUser';
import type { GraphQLFetch } from '../../hooks/useGraphQLFetch';
import {
  activateKivodriver,
  createKivodriver,
  getKivodriverStatus,
  getKivodriveSupportedStateDetails,
  getKivodriveUser,
} from '../../operations/drive';
import { telematics } from '../../platform/telematics';
import { problemIn } from '../../services/problemIn';
import { services } from '../../services/services';
import { watchUser } from '../../stores/session';

export type Enrolment =
  | { kind: 'driving' }
  /** Final results: the backend doesn't support the user's state, or has no driver record for them. */
  | { kind: 'notAvailable' | 'noDriver' }
  /** The user can try again. */
  | { kind: 'failed'; message: string }
  | { kind: 'signedOut' };

const NOT_RECORDING = 'We couldn’t get your phone ready to notice your drives. Please try again.';

const failed = (message: string | undefined): Enrolment => ({
  kind: 'failed',
  message: message ?? services.t.do('error.fallback.technical'),
});

/** The ID of the user's driver record: a new one, or the one that an earlier attempt created. */
async function driverFor(fetch: GraphQLFetch): Promise<string | Enrolment> {
  const created = await fetch(createKivodriver);
  const id = dataOf(created)?.createKivodriver?.currentDriver?.id;
  if (id) return id;
  const existing = await fetch(getKivodriveUser);
  const driver = dataOf(existing)?.getKivodriveUser?.currentDriver;
  if (driver?.id) return driver.id;
  const problem = problemIn(created) ?? problemIn(existing);
  return problem ? failed(problem) : { kind: 'noDriver' };
}

/**
 * Activates the driver. Returns an error message, or `undefined` on success. If the response is lost, it checks whether
 * the driver is active after all.
 */
async function problemOfActivating(fetch: GraphQLFetch): Promise<string | undefined> {
  const response = checkSuccess(await fetch(activateKivodriver));
  if (dataOf(response)?.activateKivodriver) return undefined;
  if (isUnknown(response)) {
    const status = await fetch(getKivodriverStatus);
    if (dataOf(status)?.getKivodriverStatus?.driverId) return undefined;
  }
  return problemIn(response) ?? services.t.do('error.fallback.technical');
}

/** Signs the user up for the driving programme. Repeated attempts never create a second driver. */
export async function enrol(fetch: GraphQLFetch): Promise<Enrolment> {
  if (!telematics.canRecord()) return failed(DRIVE_UNAVAILABLE);
  const isSameUser = watchUser();

  const response = await fetch(getKivodriveSupportedStateDetails);
  const state = dataOf(response)?.getKivodriveSupportedStateDetails;
  if (!state) return failed(problemIn(response));
  if (!state.isSupportedState) return { kind: 'notAvailable' };

  const driver = await driverFor(fetch);
  if (!isSameUser()) return { kind: 'signedOut' };
  if (typeof driver !== 'string') return driver;
  const isRecording = await recordDrives(driver);
  if (!isSameUser()) return { kind: 'signedOut' };
  if (!isRecording) return failed(NOT_RECORDING);
  const problem = await problemOfActivating(fetch);
  if (!isSameUser()) return { kind: 'signedOut' };
  if (problem) return failed(problem);
  void renewUser();
  return { kind: 'driving' };
}
