import { useRef, useState } from 'react';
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
  const [isDeleting, setIsDeleting] = useState(false);
  /** Is gone, even where the new list doesn't come. */
  const [removed, setRemoved] = useState<readonly string[]>([]);
  const done = useRef<Removal>(undefined);

  function ask({ label, value, deleteEvent }: SettingsGroup, item: MonitoredItem) {
    if (deleteEvent) clicked(deleteEvent);
    opened(`(KA) Opened Delete ${label} Confirmation on Protect Settings`);
    const action = `(KA) Opened Remove ${label} Pop up ` as const;
    PushEvent({ category: 'clicked', action, label: `${action} ` });
    setRemoval({ id: String(item.id), label, value: value(item) });
    sheet.current?.present();
  }

  /** Where the answer got lost, the new list tells whether it was done. */
  async function isGone(id: string) {
    const answer = await fetch(idProtectionQuery, { isVGS: true });
    const groups = answer && !answer.isError && answer.data?.getIDPSummary?.infoMonitored;
    return !!groups && !Object.values(groups).some((items) => items?.some((item) => String(item.id) === id));
  }

  async function remove() {
    // The sheet takes a moment to close.
    if (!removal || done.current === removal) return;
    const { id, label } = removal;
    clicked(`(KA) Clicked Delete on Delete ${label} Confirmation on Protect Settings`);
    setIsDeleting(true);
    const answer = await fetch(removeIDPMonitoredData, { variables: { input: { monitorId: id } } });
    const problem = problemIn(answer);
    const isDone = !problem || (isUnknown(answer) && (await isGone(id)));
    setIsDeleting(false);
    if (!isDone) return showToast({ type: 'error', message: problem });
    done.current = removal;
    setRemoved((before) => [...before, id]);
    sheet.current?.dismiss();
    void renew().then((isNew) => isNew && setRemoved([]));
  }

  function cancel() {
    clicked(`(KA) Clicked Cancel on Delete ${removal?.label} Confirmation on Protect Settings`);
    sheet.current?.dismiss();
  }

  return { removed, ask, question: { sheet, removal, isDeleting, remove, cancel } };
}
