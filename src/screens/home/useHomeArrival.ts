import { reaction } from 'mobx';
import { useEffect } from 'react';
import { AppState } from 'react-native';
import { useGetStatus } from '../../domains/user/useGetStatus';
import { useGraphQLFetch } from '../../hooks/useGraphQLFetch';
import { useServices } from '../../services/useServices';
import { stores } from '../../stores/stores';
import { followIdentity, sendPushToken } from './outsideServices';

const SETTLED_MS = 5000;

/** What has to happen whenever somebody arrives in the app, whichever way they came. */
export function useHomeArrival(): void {
  useGetStatus();
  const { nav } = useServices();
  const fetch = useGraphQLFetch();

  useEffect(() => {
    const { session, settings, global } = stores;
    // Nobody uses the app without a lock.
    if (!settings.hasLock()) session.setIsBlockedForBiometricRegistration(true);

    const timer = setTimeout(() => global.setBypassPushNotificationCheck(true), SETTLED_MS);
    const stopOffering = reaction(
      () => session.OTAUpdatePayload,
      (update) => {
        if (update?.isMandatory === false && !session.didUserIgnoreOtaUpdate) nav.push('OtaUpdatePopup');
      },
      { fireImmediately: true },
    );
    const stopIdentifying = followIdentity(fetch);
    const offerMessages = () => void sendPushToken(fetch).catch(() => undefined);
    if (!session.isNotificationPermissionCheckDone) offerMessages();
    const returns = AppState.addEventListener('change', (state) => state === 'active' && offerMessages());
    return () => {
      clearTimeout(timer);
      stopOffering();
      stopIdentifying();
      returns.remove();
      global.setBypassPushNotificationCheck(true);
    };
  }, []);
}
