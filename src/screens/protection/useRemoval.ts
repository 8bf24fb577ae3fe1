import { useRef, useState } from 'react';
import { dataOf } from '../../api/dataOf';
import { isUnknown } from '../../api/graphQLFetcher';
import type { SheetHandle } from '../../components/sheet/CustomBottomSheet';
import { showToast } from '../../components/toast/showToast';
import { useGraphQLFetch } from '../../hooks/useGraphQLFetch';
import { idProtectionQuery, removeIDPMonitoredData } from '../../operations/shared';
import { problemIn } from '../../services/problemIn';
import { clicked, opened } from '../../telemetry/events';
import { PushEvent } from '../../telemetry/PushEvent';
import type { MonitoredItem } from './kinds';
import type { SettingsGroup } from './settingsGroups';

interface Removal {
  id: string;
  label: string;
  value: string;
}

/** Takes an item off the list after a question. `renew` loads the new list, and tells whether that has come. */
export function useRemoval(renew: () => Promise<boolean>) {
  const fetch = useGraphQLFetch();
  const sheet = useRef<SheetHandle>(null);
  const [removal, setRemoval] = useState<Removal>();
  /** What is on its way; the question about it can be closed meanwhile, and another one asked. */
  const [running, setRunning] = useState<readonly string[]>([]);
  /** Is gone, even where the new list doesn't come. */
  const [removed, setRemoved] = useState<readonly string[]>([]);
  /** What the open sheet asks about, until that is decided: the sheet takes a moment to close. */
  const asked = useRef<Removal>(undefined);

  function ask({ label, value, deleteEvent }: SettingsGroup, item: MonitoredItem) {
    if (deleteEvent) clicked(deleteEvent);
    opened(`(KA) Opened Delete ${label} Confirmation on Protect Settings`);
    const action = `(KA) Opened Remove ${label} Pop up ` as const;
    PushEvent({ category: 'clicked', action, label: `${action} ` });
    asked.current = { id: String(item.id), label, value: value(item) };
    setRemoval(asked.current);
    sheet.current?.present();
  }

  /** Where the answer got lost, the new list tells whether it was done. */
  async function isGone(id: string) {
    const response = await fetch(idProtectionQuery, { isVGS: true });
    const groups = dataOf(response)?.getIDPSummary?.infoMonitored;
    return !!groups && !Object.values(groups).some((items) => items?.some((item) => String(item.id) === id));
  }

  function close() {
    asked.current = undefined;
    sheet.current?.dismiss();
  }
  async function remove() {
    if (!removal || asked.current !== removal) return;
    const { id, label } = removal;
    clicked(`(KA) Clicked Delete on Delete ${label} Confirmation on Protect Settings`);
    setRunning((before) => [...before, id]);
    const response = await fetch(removeIDPMonitoredData, { variables: { input: { monitorId: id } } });
    const problem = problemIn(response);
    const isDone = !problem || (isUnknown(response) && (await isGone(id)));
    setRunning((before) => before.filter((other) => other !== id));
    if (!isDone) return showToast({ type: 'error', message: problem });
    setRemoved((before) => [...before, id]);
    if (asked.current?.id === id) close();
    void renew().then((isNew) => isNew && setRemoved([]));
  }

  function cancel() {
    clicked(`(KA) Clicked Cancel on Delete ${removal?.label} Confirmation on Protect Settings`);
    close();
  }

  const isDeleting = !!removal && running.includes(removal.id);
  return { removed, ask, question: { sheet, removal, isDeleting, remove, cancel } };
}
