import { observable, runInAction } from 'mobx';
import { observer } from 'mobx-react-lite';
import { Fragment, type ReactNode, useEffect, useId, useLayoutEffect } from 'react';

const layers = observable.map<string, ReactNode>({}, { deep: false });

const put = (id: string, layer: ReactNode) =>
  runInAction(() => {
    if (layer) layers.set(id, layer);
    else layers.delete(id);
  });

/** Draws something over every screen for as long as its component gives it. */
export function useLayer(layer: ReactNode): void {
  const id = useId();
  useLayoutEffect(() => put(id, layer));
  useEffect(() => () => put(id, null), [id]);
}

let shown = 0;

/** Draws something over every screen, for those who are no component. Returns the way to take it away. */
export function showLayer(layer: ReactNode): () => void {
  shown += 1;
  const id = `shown-${shown}`;
  put(id, layer);
  return () => put(id, null);
}

/** The place above the screens and below the toasts where open sheets are drawn. */
export const SheetHost = observer(function SheetHost() {
  return [...layers].map(([id, layer]) => <Fragment key={id}>{layer}</Fragment>);
});
