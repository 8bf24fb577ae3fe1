import type { GraphQLFetch } from '../../hooks/useGraphQLFetch';
import { updateUserMutation } from '../../operations/shared';
import { within } from '../../utils/within';
import { renewUser } from './renewUser';

/** How long a note for the backend may keep somebody from going on. */
const NOTE_MS = 4000;

/** The person knows now that the service has given them a higher plan: nothing tells them again. */
export async function noteUpgradeSeen(fetch: GraphQLFetch): Promise<void> {
  const variables = { input: { subscriptionChangeModalSeen: true } };
  await within(NOTE_MS, () => fetch(updateUserMutation, { variables }));
  void renewUser();
}
