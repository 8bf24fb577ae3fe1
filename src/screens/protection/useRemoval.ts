import { useRef, useState } from 'react';
import { checkSuccess } from '../../api/checkSuccess';
import { dataOf } from '../../api/dataOf';
import type { SheetHandle } from '../../components/sheet/CustomBottomSheet';
import { showToast } from '../../components/toast/showToast';
import { useGraphQLFetch } from '../../hooks/useGraphQLFetch';
import { idProtectionQuery, removeIDPMonitoredData } from '../../operations/protection';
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

/**
 * Removes items from monitoring after a confirmation. `renew` reloads the list and resolves with whether that
 * succeeded.
 */
export function useRemoval(renew: () => Promise<boolean>) {
  const fetch = useGraphQLFetch();
  const sheet = useRef<SheetHandle>(null);
  const [removal, setRemoval] = useState<Removal>();
  /** IDs of the requests that are running. Meanwhile the user can close the sheet and delete another item. */
  const [runningIds, setRunningIds] = useState<readonly string[]>([]);
  /** IDs of deleted items. They stay hidden even if the list can't be reloaded. */
  const [removedIds, setRemovedIds] = useState<readonly string[]>([]);
  /**
   * The item that the open sheet is about. It is `undefined` while the sheet closes, so that a late tap deletes
   * nothing.
   */
  const pendingRemoval = useRef<Removal>(undefined);

  function confirmRemoval({ label, value, deleteEvent }: SettingsGroup, item: MonitoredItem) {
    if (deleteEvent) clicked(deleteEvent);
    opened(`(KA) Opened Delete ${label} Confirmation on Protect Settings`);
    const action = `(KA) Opened Remove ${label} Pop up ` as const;
    PushEvent({ category: 'clicked', action, label: `${action} ` });
    pendingRemoval.current = { id: String(item.id), label, value: value(item) };
    setRemoval(pendingRemoval.current);
    sheet.current?.present();
  }

  /**
   * After an error the reloaded list shows whether the item is deleted: the response may have been lost, or the item had
   * been deleted before, for example on another phone.
   */
  async function isDeleted(id: string) {
    const response = await fetch(idProtectionQuery, { isVGS: true });
    const groups = dataOf(response)?.getIDPSummary?.infoMonitored;
    return !!groups && !Object.values(groups).some((items) => items?.some((item) => String(item.id) === id));
  }

  function close() {
    pendingRemoval.current = undefined;
    sheet.current?.dismiss();
  }
  async function remove() {
    if (!removal || pendingRemoval.current !== removal) return;
    const { id, label } = removal;
    clicked(`(KA) Clicked Delete on Delete ${label} Confirmation on Protect Settings`);
    setRunningIds((before) => [...before, id]);
    const response = await fetch(removeIDPMonitoredData, { variables: { input: { monitorId: id } } });
    const problem = problemIn(checkSuccess(response));
    const isDone = !problem || (await isDeleted(id));
    setRunningIds((before) => before.filter((other) => other !== id));
    if (!isDone) return showToast({ type: 'error', message: problem });
    setRemovedIds((before) => [...before, id]);
    if (pendingRemoval.current?.id === id) close();
    void renew().then((isNew) => isNew && setRemovedIds([]));
  }

  function cancel() {
    clicked(`(KA) Clicked Cancel on Delete ${removal?.label} Confirmation on Protect Settings`);
    close();
  }

  const isDeleting = !!removal && runningIds.includes(removal.id);
  return { removedIds, confirmRemoval, question: { sheet, removal, isDeleting, remove, cancel } };
}
