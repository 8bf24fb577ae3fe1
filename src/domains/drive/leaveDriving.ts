import { checkSuccess } from '../../api/checkSuccess';
import { isUnknown } from '../../api/graphQLFetcher';
import type { GraphQLFetch } from '../../hooks/useGraphQLFetch';
import { deactivateKivodriver, getKivodriverStatus } from '../../operations/drive';
import { telematics } from '../../platform/telematics';
import { problemIn } from '../../services/problemIn';
import { watchUser } from '../../stores/session';
import { within } from '../../utils/within';

const TEARDOWN_MS = 8000;

const UNKNOWN = 'We don’t know yet if you have left the program. Please try again.';

/** Returns `undefined` if the request fails. */
async function stillDrives(fetch: GraphQLFetch): Promise<boolean | undefined> {
  const result = await fetch(getKivodriverStatus);
  if (!result || result.isError) return undefined;
  return !!result.data?.getKivodriverStatus?.driverId;
}

/** Returns why the user is still in the program, or `undefined` if they have left it. */
async function problemOfLeaving(fetch: GraphQLFetch): Promise<string | undefined> {
  const result = checkSuccess(await fetch(deactivateKivodriver));
  const problem = problemIn(result);
  if (!problem) return undefined;
  // The backend can also refuse because the user has left already. Without this check they could never finish.
  const drives = await stillDrives(fetch);
  if (drives === undefined && isUnknown(result)) return UNKNOWN;
  return drives === false ? undefined : problem;
}

/**
 * Leaves the driving program. The phone records drives until the backend has confirmed that the user has left.
 * `problem` is a message for the user, who is then still in the program.
 */
export async function leaveDriving(
  fetch: GraphQLFetch,
): Promise<{ problem?: string; isSignedOut?: boolean }> {
  const isSameUser = watchUser();
  const problem = await problemOfLeaving(fetch);
  // Another user may have signed in while this request ran. Don't stop recording their drives.
  if (!isSameUser()) return { isSignedOut: true };
  if (problem) return { problem };
  await within(TEARDOWN_MS, telematics.teardown);
  return {};
}
