import { createStore } from './createStore';

/** A store that holds one record of this run, as it was last fetched. */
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
