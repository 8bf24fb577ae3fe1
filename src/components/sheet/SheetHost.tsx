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

/** The place above the screens and below the toasts where open sheets are drawn. */
export const SheetHost = observer(function SheetHost() {
  return [...layers].map(([id, layer]) => <Fragment key={id}>{layer}</Fragment>);
});
