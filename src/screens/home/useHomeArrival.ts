import { reaction } from 'mobx';
import { useEffect } from 'react';
import { identifyToMarketing } from '../../flows/identifyToMarketing';
import { useGetStatus } from '../../hooks/useGetStatus';
import { useGraphQLFetch } from '../../hooks/useGraphQLFetch';
import { useServices } from '../../services/useServices';
import { stores } from '../../stores/stores';

const SETTLED_MS = 5000;

/** What has to happen whenever somebody arrives in the app, whichever way they came. */
export function useHomeArrival(): void {
  useGetStatus();
  const { nav } = useServices();
  const fetch = useGraphQLFetch();

  useEffect(() => {
    const { session, settings, global, user } = stores;
    // Nobody uses the app without a lock.
    if (!settings.biometricEnabled && !settings.kivoPINEnabled)
      session.setIsBlockedForBiometricRegistration(true);

    const timer = setTimeout(() => global.setBypassPushNotificationCheck(true), SETTLED_MS);
    const stopOffering = reaction(
      () => session.OTAUpdatePayload,
      (update) => {
        if (update?.isMandatory === false && !session.didUserIgnoreOtaUpdate) nav.push('OtaUpdatePopup');
      },
      { fireImmediately: true },
    );
    identifyToMarketing(fetch, user.detail?.email, user.detail?.userId).catch(() => undefined);
    return () => {
      clearTimeout(timer);
      stopOffering();
      global.setBypassPushNotificationCheck(true);
    };
  }, []);
}
