import { observable, runInAction } from 'mobx';
import { useEffect, useRef } from 'react';
import { useObserved } from '../../stores/useObserved';

const count = observable.box(0);

/** Told by whoever has added a card, also after its page was left. */
export const noteCardChange = () => runInAction(() => count.set(count.get() + 1));

const readCount = () => count.get();

/** Loads anew what shows cards when one was added elsewhere. */
export function useCardChange(reload: () => unknown): void {
  const changes = useObserved(readCount);
  const known = useRef(changes);
  useEffect(() => {
    if (known.current !== changes) reload();
    known.current = changes;
  }, [changes]);
}
