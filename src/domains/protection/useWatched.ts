import type { TadaDocumentNode } from 'gql.tada';
import { useEffect } from 'react';
import { useGraphQLInFront } from '../../hooks/useGraphQL';

const shown = new Set<() => unknown>();

/**
 * What is watched may have changed. Whoever has left the form or the alert by then sees it too: the page beneath
 * loaded when it came back, and that was too early.
 */
export function renewWatched(): void {
  for (const reload of shown) reload();
}

/** A query about what is watched. It loads anew when its page comes back into view, and after each change. */
export function useWatched<T extends object, V>(
  document: TadaDocumentNode<T, V>,
  options?: { isVGS: boolean },
) {
  const loading = useGraphQLInFront(document, options);
  const { reload } = loading;
  useEffect(() => {
    shown.add(reload);
    return () => void shown.delete(reload);
  }, [reload]);
  return loading;
}
