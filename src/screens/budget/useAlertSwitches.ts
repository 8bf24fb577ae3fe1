import { useEffect, useRef, useState } from 'react';
import { dataOf } from '../../api/dataOf';
import { showToast } from '../../components/toast/showToast';
import { useGraphQL } from '../../hooks/useGraphQL';
import { useGraphQLFetch } from '../../hooks/useGraphQLFetch';
import { pfmSettings, updatePfmSettings } from '../../operations/wallet';
import { problemIn } from '../../services/problemIn';
import { useServices } from '../../services/useServices';
import { clicked } from '../../telemetry/events';

export interface AlertType {
  key: string;
  name: string;
  isEnabled: boolean;
}

export interface AlertParams {
  /** Of the channel. */
  key: string;
  /** Its switches, as the page before had them. */
  alertData: AlertType[];
}

type States = Readonly<Record<string, boolean | undefined>>;

/**
 * The switches of one channel. Each moves at once; the backend hears of one change after the other, and what it
 * doesn't take goes back.
 */
export function useAlertSwitches({ key: category = '', alertData = [] }: Partial<AlertParams>) {
  const { t } = useServices();
  const fetch = useGraphQLFetch();
  const { data, isLoading, hasFailed, reload } = useGraphQL(pfmSettings);
  const channel = data?.getPfmSettings?.pfmSettings?.find(({ key }) => key === category);
  /** As the person wants them, until the backend has answered. */
  const [wanted, setWanted] = useState<States>({});
  const latest = useRef<Record<string, boolean>>({}).current;
  const busy = useRef(new Set<string>()).current;
  /** What the backend has taken since. */
  const taken = useRef<Record<string, boolean | undefined>>({}).current;
  const [problem, setProblem] = useState<{ type: string; message: string }>();

  async function send(type: string) {
    if (busy.has(type)) return;
    busy.add(type);
    let sent: boolean | undefined;
    let message: string | undefined;
    while (sent !== latest[type]) {
      sent = latest[type];
      const input = { category, type, isEnabled: sent };
      const answer = await fetch(updatePfmSettings, { variables: { input } });
      if (dataOf(answer)?.updatePfmSettings?.success) {
        taken[type] = sent;
        continue;
      }
      message = problemIn(answer) ?? t.do('error.fallback.technical');
      break;
    }
    busy.delete(type);
    // Only the backend knows how it stands, after a lost answer above all.
    const isKnown = await reload();
    if (!busy.has(type)) setWanted((before) => ({ ...before, [type]: isKnown ? undefined : taken[type] }));
    if (message) setProblem({ type, message });
  }

  function onSwitchAction(type: string) {
    clicked(`(KA) Enable/Disable ${type}`);
    const now = alerts.find(({ key }) => key === type)?.isEnabled;
    latest[type] = !(busy.has(type) ? latest[type] : now);
    setWanted((before) => ({ ...before, [type]: latest[type] }));
    void send(type);
  }

  const alerts = (channel?.alertTypes ?? alertData).map((alert) => ({
    ...alert,
    isEnabled: wanted[alert.key] ?? alert.isEnabled,
  }));

  // Where only the answer got lost, the switch is as it was wanted: whoever tried again would turn it back.
  useEffect(() => {
    if (!problem) return;
    const { type, message } = problem;
    if (alerts.find(({ key }) => key === type)?.isEnabled !== latest[type])
      showToast({ type: 'error', message });
  }, [problem]);
  return { alerts, onSwitchAction, isLoading, hasFailed, reload };
}
