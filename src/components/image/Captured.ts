import { observable, runInAction, when } from 'mobx';
import { createContext } from 'react';

/**
 * True around pictures in a view that is itself drawn into a picture: one to share, or a mark on a map. Android draws
 * these views without its graphics chip, and can't draw the bitmaps that `expo-image` keeps in the chip's memory.
 */
export const Captured = createContext(false);

/** Captured pictures that are still loading, each by an id of its own. */
const loading = observable.set<string>();

export const markLoading = (id: string): unknown => runInAction(() => loading.add(id));
export const markLoaded = (id: string): unknown => runInAction(() => loading.delete(id));

/** Until then a slow picture has to be here, or the capture goes without it. */
const LOADED_MS = 4000;

export const capturedPicturesLoaded = (): Promise<void> =>
  when(() => loading.size === 0, { timeout: LOADED_MS }).catch(() => undefined);
