import { createStore } from './createStore';

/** A store for one fetched record, which isn't saved on the phone. */
export const createDataStore = <T>() =>
  createStore({
    data: undefined as T | undefined,

    set(data: T) {
      this.data = data;
    },
    clear() {
      this.data = undefined;
    },
  });
