import { observable, runInAction } from 'mobx';
import { createContext, useContext, useLayoutEffect } from 'react';
import { useInFront } from '../../hooks/useInFront';

/** The number of open dialogs over a page. */
export const newCovers = () => observable.box(0);
export type Covers = ReturnType<typeof newCovers>;

/** The number that the dialogs inside have to change. */
export const Covering = createContext<Covers | undefined>(undefined);

/** Counts a dialog for as long as it is mounted and its page is in front. */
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
