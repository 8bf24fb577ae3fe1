import { useFocusEffect } from '@react-navigation/native';
import { reaction } from 'mobx';
import { useCallback, useEffect } from 'react';
import { AppState } from 'react-native';
import { useDosh } from '../../domains/rewards/useDosh';
import { loadUser } from '../../domains/user/renewUser';
import { sendPushToken } from '../../domains/user/sendPushToken';
import { useGetStatus } from '../../domains/user/useGetStatus';
import { useGraphQLFetch } from '../../hooks/useGraphQLFetch';
import { useLater } from '../../hooks/useLater';
import { onReturn } from '../../hooks/useReturn';
import { openRewards } from '../../platform/rewardsView';
import { useServices } from '../../services/useServices';
import { stores } from '../../stores/stores';
import { opened } from '../../telemetry/events';
import { followFunds, followIdentity } from './outsideServices';
import { reportExplored } from './reportExplored';

/** Keeps the token of the cash-back partner's view, and opens that view for a link that had to wait for it. */
function useCashBackLink() {
  const { doshJWTToken } = useDosh();
  useEffect(() => {
    const { session, global } = stores;
    session.setDoshJwtToken(doshJWTToken);
    if (doshJWTToken.length <= 1 || !global.deepLink?.includes('cashback')) return;
    global.setDeepLink(undefined);
    openRewards(doshJWTToken);
  }, [doshJWTToken]);
}

/** What has to happen whenever somebody arrives in the app, whichever way they came. */
export function useHomeArrival(): void {
  useGetStatus();
  const { nav } = useServices();
  const fetch = useGraphQLFetch();
  const { later } = useLater();
  useCashBackLink();
  // Whatever led here is over, finished or broken off.
  useFocusEffect(
    useCallback(() => {
      stores.global.setFlow(null);
      stores.global.setMixpanelFlow(null);
    }, []),
  );

  useEffect(() => {
    const { session, settings } = stores;
    // Told of each arrival, besides each time that Home comes into view.
    const action = '(KA) Opened Kivo Home';
    opened(action, undefined, { iterable: true });
    // Nobody uses the app without a lock.
    if (!settings.hasLock()) session.setIsBlockedForBiometricRegistration(true);

    const stopOffering = reaction(
      () => session.OTAUpdatePayload,
      () =>
        later(() => {
          const isOffered = session.OTAUpdatePayload?.isMandatory === false;
          if (isOffered && !session.didUserIgnoreOtaUpdate) nav.push('OtaUpdatePopup');
        }),
      { fireImmediately: true },
    );
    // The bell counts what came meanwhile.
    const stops = [followIdentity(fetch), followFunds(), reportExplored(fetch), onReturn(loadUser)];
    const offerMessages = () => void sendPushToken(fetch).catch(() => undefined);
    if (!session.isNotificationPermissionCheckDone) offerMessages();
    const returns = AppState.addEventListener('change', (state) => state === 'active' && offerMessages());
    return () => {
      stopOffering();
      for (const stop of stops) stop();
      returns.remove();
    };
  }, []);
}
