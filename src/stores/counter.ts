import { createStore, withSetters } from './createStore';

export const counter = createStore(
  {
    ...withSetters({ loading: false }),
    value: 0,

    inc() {
      this.value += 1;
    },
    dec() {
      this.value -= 1;
    },
    reset() {
      this.value = 0;
    },
    set(value: number) {
      this.value = value;
    },
  },
  { key: 'Counter', fields: ['value'] },
);
