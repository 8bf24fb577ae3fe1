import { reaction } from 'mobx';
import { identifyToMarketing } from '../../domains/auth/identifyToMarketing';
import type { GraphQLFetch } from '../../hooks/useGraphQLFetch';
import { MarketingAutomationSuite } from '../../identity/MarketingAutomationSuite';
import {
  setCrashlyticsAttributes,
  setUserDistinctIDToMixpanel,
  setUserSentry,
  updateMixpanelProps,
} from '../../identity/userIdentity';
import { updateUserMutation } from '../../operations/shared';
import { appPlatform, getUniqueId } from '../../platform/device';
import { checkNotificationPermissions, getToken } from '../../push/push';
import { stores } from '../../stores/stores';

/** Tells the outside services who uses the app, as soon as that is known. Returns the way to stop. */
export function followIdentity(fetch: GraphQLFetch): () => void {
  let isIntroduced = false;
  return reaction(
    () => stores.user.detail,
    (record) => {
      if (!record) return;
      const { userId, email } = record;
      if (!isIntroduced) {
        isIntroduced = true;
        setUserDistinctIDToMixpanel(record).catch(() => undefined);
        MarketingAutomationSuite.getUserId()
          .then((known) => (known ? undefined : identifyToMarketing(fetch, email, userId)))
          .catch(() => undefined);
      }
      if (!userId) return;
      setCrashlyticsAttributes(record);
      setUserSentry({ id: userId, email });
    },
    { fireImmediately: true },
  );
}

/** Tells product analytics what the person has and owes, each time that changes. Returns the way to stop. */
export const followFunds = (): (() => void) =>
  reaction(
    () => stores.user.fundsSummary,
    (funds) => funds && updateMixpanelProps(funds),
    { fireImmediately: true },
  );

/** Lets the backend send messages to this phone, once the person allows them. */
export async function sendPushToken(fetch: GraphQLFetch): Promise<void> {
  const { session, settings } = stores;
  const { status } = await checkNotificationPermissions();
  if (status !== 'granted') return session.setIsNotificationPermissionCheckDone(true);
  settings.setNotificationPermissionGranted(true);
  const input = { token: await getToken(), platform: appPlatform, uuid: await getUniqueId() };
  await fetch(updateUserMutation, { variables: { input } });
}
