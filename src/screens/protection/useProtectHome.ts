import { useRoute } from '@react-navigation/native';
import { useEffect, useRef } from 'react';
import { showToast } from '../../components/toast/showToast';
import { useMonitoredData } from '../../domains/protection/useMonitoredData';
import { isExplored, noteFirstVisit } from '../../domains/user/isExplored';
import { useCarouselSeen } from '../../domains/user/useCarouselSeen';
import { useBackKey } from '../../hooks/useBackKey';
import { useLater } from '../../hooks/useLater';
import { useParams } from '../../hooks/useParams';
import { getIDPAlerts, idProtectionQuery } from '../../operations/protection';
import type { ProtectionAlert } from '../../operations/protectionResponses';
import { useServices } from '../../services/useServices';
import { stores } from '../../stores/stores';
import { clicked, opened } from '../../telemetry/events';
import { alertKind } from './alertData';
import { kindOf } from './kinds';
import { useOpenAlert } from './useOpenAlert';

declare module '../../constants/routes' {
  interface ScreenParams {
    IDInsurance: { section: string };
  }
}

/**
 * Shows a toast that monitoring is set up: at the first two visits, and whenever the number of monitored groups has
 * changed.
 */
function showSetUpToast(count: number) {
  const { preference } = stores;
  if (!count) return;
  if (count !== preference.getIDPProtectedData()) preference.setIDPProtectedData(count);
  else if (preference.getViewedCustomToastOnIdP()) return;
  else preference.setViewedCustomToastOnIdP();
  showToast({ type: 'success', message: 'ID Monitoring is set up!' });
}

export function useProtectHome() {
  const { params } = useRoute();
  const { section = '' } = useParams<'IDInsurance'>();
  const { nav } = useServices();
  const open = useOpenAlert();
  const { later } = useLater();
  const markIntroSeen = useCarouselSeen();
  const summary = useMonitoredData(idProtectionQuery);
  const alerts = useMonitoredData(getIDPAlerts);
  const monitored = summary.data?.getIDPSummary?.infoMonitored;
  const groups = Object.entries(monitored ?? {}).flatMap(([name, items]) => {
    const id = kindOf(name);
    return id ? [{ id, items }] : [];
  });

  useBackKey(() => {
    nav.backToTabs();
    return true;
  });

  // Runs once per visit, although the summary reloads each time the user returns to this screen.
  useEffect(() => {
    if (!monitored) return;
    showSetUpToast(Object.values(monitored).filter(Boolean).length);
    opened('(KA) Opened Protect Home Screen', { screenName: 'IDInsurance' });
    // Users who have seen this screen no longer need the intro and the set-up.
    if (!isExplored('idp')) void markIntroSeen('idp');
    noteFirstVisit('idp');
  }, [!monitored]);

  // Opens the form that a link requests, once per link. A link can arrive while this screen is already open.
  const handledParams = useRef<unknown>(undefined);
  useEffect(() => {
    if (!monitored || handledParams.current === params) return;
    handledParams.current = params;
    const id = kindOf(section);
    if (id && monitored[id] === null) later(() => nav.push('AddSecureAdditionalData', { id }));
  }, [params, monitored]);

  return {
    summary,
    alerts,
    goBack: nav.backToTabs,
    unseen: alerts.data?.getIDPAlerts?.filter(({ seen }) => !seen),
    watched: groups.flatMap(({ id, items }) => (items ? [{ id, items }] : [])),
    missing: groups.flatMap(({ id, items }) => (items ? [] : [id])),
    openAlert(alert: ProtectionAlert) {
      clicked(`(KA) Clicked ${alertKind(alert.alertSubType).title} Alert on Protect Home Screen`);
      open(alert);
    },
  };
}
