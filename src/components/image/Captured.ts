import { observable, runInAction, when } from 'mobx';
import { createContext } from 'react';

/**
 * `true` around pictures in a view that is captured as a bitmap, to share it or as a map marker. Android captures views
 * in software, which can't draw the hardware bitmaps of `expo-image`.
 */
export const Captured = createContext(false);

/** Ids of the captured pictures that are still loading. */
const loading = observable.set<string>();

export const markLoading = (id: string): unknown => runInAction(() => loading.add(id));
export const markLoaded = (id: string): unknown => runInAction(() => loading.delete(id));

/** After this time the view is captured without the pictures that are still missing. */
const MAX_WAIT_MS = 4000;

export const capturedPicturesLoaded = (): Promise<void> =>
  when(() => loading.size === 0, { timeout: MAX_WAIT_MS }).catch(() => undefined);
