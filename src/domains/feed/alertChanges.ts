import { observable, runInAction } from 'mobx';

const count = observable.box(0);

/** Call this when the backend has switched a kind of card on or off. */
export const countAlertChange = (): void => runInAction(() => count.set(count.get() + 1));

/** The feed stays mounted while the user is in the settings. When this number changes, its cards are stale. */
export const alertChanges = (): number => count.get();
