import type { GraphQLFetch } from '../../hooks/useGraphQLFetch';
import { updateUserMutation } from '../../operations/user';
import { within } from '../../utils/within';
import { renewUser } from './renewUser';

/** The user can't continue while this request runs, so it may only take a short time. */
const NOTE_MS = 4000;

/** Records that the user knows about their upgrade, so that the app doesn't announce it again. */
export async function noteUpgradeSeen(fetch: GraphQLFetch): Promise<void> {
  const variables = { input: { subscriptionChangeModalSeen: true } };
  await within(NOTE_MS, () => fetch(updateUserMutation, { variables }));
  void renewUser();
}
