import type { TadaDocumentNode } from 'gql.tada';
import { useEffect } from 'react';
import { useGraphQLInFront } from '../../hooks/useGraphQL';

const reloads = new Set<() => unknown>();

/**
 * Reloads everything that shows monitored data. Call this after each change: if the user has gone back before the
 * change was saved, the previous screen has already loaded the old data.
 */
export function reloadMonitoredData(): void {
  for (const reload of reloads) reload();
}

/** A query about monitored data. It reloads when its screen comes to the front, and after each change. */
export function useMonitoredData<T extends object, V>(
  document: TadaDocumentNode<T, V>,
  options?: { isVGS: boolean },
) {
  const loading = useGraphQLInFront(document, options);
  const { reload } = loading;
  useEffect(() => {
    reloads.add(reload);
    return () => void reloads.delete(reload);
  }, [reload]);
  return loading;
}
