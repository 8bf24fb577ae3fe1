import type { GraphQLFetch } from '../../hooks/useGraphQLFetch';
import { updateUserMutation } from '../../operations/user';
import { appPlatform, getUniqueId } from '../../platform/device';
import { checkNotificationPermissions, getToken } from '../../push/push';
import { stores } from '../../stores/stores';

/** Registers this phone for push messages if the user has allowed them. */
export async function sendPushToken(fetch: GraphQLFetch): Promise<void> {
  const { session, settings } = stores;
  const { status } = await checkNotificationPermissions();
  if (status !== 'granted') return session.setIsNotificationPermissionCheckDone(true);
  settings.setNotificationPermissionGranted(true);
  const input = { token: await getToken(), platform: appPlatform, uuid: await getUniqueId() };
  await fetch(updateUserMutation, { variables: { input }, keepsSession: true });
}
