import { observable, runInAction } from 'mobx';
import { useEffect, useRef } from 'react';
import { useObserved } from '../../stores/useObserved';

const count = observable.box(0);

/** Call this after adding a card, even if the screen that added it has closed. */
export const noteCardChange = () => runInAction(() => count.set(count.get() + 1));

const readCount = () => count.get();

/** Calls `reload` when a card was added elsewhere. */
export function useCardChange(reload: () => unknown): void {
  const changes = useObserved(readCount);
  const handledChanges = useRef(changes);
  useEffect(() => {
    if (handledChanges.current !== changes) reload();
    handledChanges.current = changes;
  }, [changes]);
}
