import { observable, runInAction } from 'mobx';
import { createContext, useContext, useLayoutEffect } from 'react';
import { useInFront } from '../../hooks/useInFront';

/** How many open dialogs lie over something. */
export const newCovers = () => observable.box(0);
export type Covers = ReturnType<typeof newCovers>;

/** What the dialogs that are drawn inside lie over. */
export const Covering = createContext<Covers | undefined>(undefined);

/** Covers for as long as the dialog is mounted, and its page in front. */
export function useCover(): void {
  const covers = useContext(Covering);
  const isInFront = useInFront();
  useLayoutEffect(() => {
    if (!covers || !isInFront) return;
    const add = (count: number) => runInAction(() => covers.set(covers.get() + count));
    add(1);
    return () => add(-1);
  }, [covers, isInFront]);
}
