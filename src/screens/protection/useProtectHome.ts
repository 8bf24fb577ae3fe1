import { useRoute } from '@react-navigation/native';
import { useEffect, useRef } from 'react';
import { showToast } from '../../components/toast/showToast';
import { useWatched } from '../../domains/protection/useWatched';
import { isExplored, noteFirstVisit } from '../../domains/user/isExplored';
import { useCarouselSeen } from '../../domains/user/useCarouselSeen';
import { useBackKey } from '../../hooks/useBackKey';
import { useLater } from '../../hooks/useLater';
import { useParams } from '../../hooks/useParams';
import type { ProtectionAlert } from '../../operations/answers';
import { getIDPAlerts, idProtectionQuery } from '../../operations/shared';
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

/** Tells that the set-up stands: at the first two visits, and whenever more or fewer groups are watched since. */
function tellIfSetUp(count: number) {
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
  const summary = useWatched(idProtectionQuery);
  const alerts = useWatched(getIDPAlerts);
  const monitored = summary.data?.getIDPSummary?.infoMonitored;
  const groups = Object.entries(monitored ?? {}).flatMap(([name, items]) => {
    const id = kindOf(name);
    return id ? [{ id, items }] : [];
  });

  useBackKey(() => {
    nav.backToTabs();
    return true;
  });

  // Each return brings a new summary; the toast belongs to the visit.
  useEffect(() => {
    if (!monitored) return;
    tellIfSetUp(Object.values(monitored).filter(Boolean).length);
    opened('(KA) Opened Protect Home Screen', { screenName: 'IDInsurance' });
    // Whoever has seen this page needs no intro and no set-up any more.
    if (!isExplored('idp')) void markIntroSeen('idp');
    noteFirstVisit('idp');
  }, [!monitored]);

  // So does the form that a link asks for. A link can reach the page that is open already, and come again.
  const ledFor = useRef<unknown>(undefined);
  useEffect(() => {
    if (!monitored || ledFor.current === params) return;
    ledFor.current = params;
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
