import { useEffect, useRef, useState } from 'react';
import { dataOf } from '../../api/dataOf';
import { showToast } from '../../components/toast/showToast';
import { countAlertChange } from '../../domains/feed/alertChanges';
import { useGraphQL } from '../../hooks/useGraphQL';
import { useGraphQLFetch } from '../../hooks/useGraphQLFetch';
import { pfmSettings, updatePfmSettings } from '../../operations/budget';
import { problemIn } from '../../services/problemIn';
import { useServices } from '../../services/useServices';
import { clicked } from '../../telemetry/events';

export interface AlertType {
  key: string;
  name: string;
  isEnabled: boolean;
}

export interface AlertParams {
  /** The key of the channel. */
  key: string;
  /** The switches as the previous screen loaded them. They are shown until the current ones have loaded. */
  alertData: AlertType[];
}

type States = Readonly<Record<string, boolean | undefined>>;

/**
 * The switches of one channel. A switch changes at once, and its requests are sent one at a time. If a request fails,
 * the switch returns to the state on the backend.
 */
export function useAlertSwitches({ key: category = '', alertData = [] }: Partial<AlertParams>) {
  const { t } = useServices();
  const fetch = useGraphQLFetch();
  const { data, isLoading, hasFailed, reload } = useGraphQL(pfmSettings);
  const channel = data?.getPfmSettings?.pfmSettings?.find(({ key }) => key === category);
  /** The user's changes, shown until the backend has confirmed or refused them. */
  const [pendingStates, setPendingStates] = useState<States>({});
  const latest = useRef<Record<string, boolean>>({}).current;
  const busy = useRef(new Set<string>()).current;
  /** The changes that the backend has confirmed. They are shown if the switches can't be reloaded. */
  const confirmed = useRef<Record<string, boolean | undefined>>({}).current;
  const [problem, setProblem] = useState<{ type: string; message: string }>();

  async function send(type: string) {
    if (busy.has(type)) return;
    busy.add(type);
    let sent: boolean | undefined;
    let message: string | undefined;
    while (sent !== latest[type]) {
      sent = latest[type];
      const input = { category, type, isEnabled: sent };
      const response = await fetch(updatePfmSettings, { variables: { input } });
      if (dataOf(response)?.updatePfmSettings?.success) {
        confirmed[type] = sent;
        continue;
      }
      message = problemIn(response) ?? t.do('error.fallback.technical');
      break;
    }
    busy.delete(type);
    if (category === 'feed') countAlertChange();
    // After a lost response only the backend knows whether the change was saved.
    const hasReloaded = await reload();
    if (!busy.has(type))
      setPendingStates((before) => ({ ...before, [type]: hasReloaded ? undefined : confirmed[type] }));
    if (message) setProblem({ type, message });
  }

  function onSwitchAction(type: string) {
    clicked(`(KA) Enable/Disable ${type}`);
    const now = alerts.find(({ key }) => key === type)?.isEnabled;
    latest[type] = !(busy.has(type) ? latest[type] : now);
    setPendingStates((before) => ({ ...before, [type]: latest[type] }));
    void send(type);
  }

  const alerts = (channel?.alertTypes ?? alertData).map((alert) => ({
    ...alert,
    isEnabled: pendingStates[alert.key] ?? alert.isEnabled,
  }));

  // If only the response was lost, the switch has the new state already. A message would make the user tap it again,
  // which would undo the change.
  useEffect(() => {
    if (!problem) return;
    const { type, message } = problem;
    if (alerts.find(({ key }) => key === type)?.isEnabled !== latest[type])
      showToast({ type: 'error', message });
  }, [problem]);
  return { alerts, onSwitchAction, isLoading, hasFailed, reload };
}
