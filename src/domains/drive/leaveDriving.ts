import { isUnknown } from '../../api/graphQLFetcher';
import type { GraphQLFetch } from '../../hooks/useGraphQLFetch';
import { deactivateKivodriver, getKivodriverStatus } from '../../operations/drive';
import { telematics } from '../../platform/telematics';
import { problemIn } from '../../services/problemIn';
import { watchPerson } from '../../stores/session';
import { within } from '../../utils/within';

const TEARDOWN_MS = 8000;

const UNKNOWN = 'We don’t know yet if you have left the program. Please try again.';

/** Whether the person still drives; undefined when nobody can tell. */
async function stillDrives(fetch: GraphQLFetch): Promise<boolean | undefined> {
  const answer = await fetch(getKivodriverStatus);
  if (!answer || answer.isError) return undefined;
  return !!answer.data?.getKivodriverStatus?.driverId;
}

/** Why the person hasn't left; undefined when they have. */
async function problemOfLeaving(fetch: GraphQLFetch): Promise<string | undefined> {
  const answer = await fetch(deactivateKivodriver);
  if (!isUnknown(answer)) return problemIn(answer);
  const drives = await stillDrives(fetch);
  if (drives === undefined) return UNKNOWN;
  return drives ? problemIn(answer) : undefined;
}

/**
 * Leaves the driving programme. Drives count until the backend has let the person go: only then does the phone stop
 * noticing them. Gives what to tell the person when they are still in it.
 */
export async function leaveDriving(
  fetch: GraphQLFetch,
): Promise<{ problem?: string; isSignedOut?: boolean }> {
  const isSameUser = watchPerson();
  const problem = await problemOfLeaving(fetch);
  // Another user may have signed in while this request ran. Don't stop recording their drives.
  if (!isSameUser()) return { isSignedOut: true };
  if (problem) return { problem };
  await within(TEARDOWN_MS, telematics.teardown);
  return {};
}
