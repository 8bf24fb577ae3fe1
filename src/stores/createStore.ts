import { _autoActionBound, makeObservable, observableRef } from 'mobx';
import { type Entry, persist } from './persist';

interface Hydrated {
  hydrate(signal?: AbortSignal): Promise<void>;
}

type Setters<F> = { [K in keyof F & string as `set${Capitalize<K>}`]: (value: F[K]) => void };

/**
 * Adds a setter for each field, such as `setEmail` for `email`. `onSet` is called with the name of each field that is
 * set.
 */
export function withSetters<F extends object>(fields: F, onSet?: (name: string) => void): F & Setters<F> {
  const setters: Record<string, unknown> = {};
  for (const name of Object.keys(fields)) {
    setters[`set${name.charAt(0).toUpperCase()}${name.slice(1)}`] = function set(
      this: Record<string, unknown>,
      value: unknown,
    ) {
      this[name] = value;
      onSet?.(name);
    };
  }
  return { ...fields, ...setters } as F & Setters<F>;
}

/**
 * Makes fields observable and binds methods as MobX actions. Objects and lists are observed as a whole: replace them
 * instead of changing them. With `entry`, its fields are saved on the phone.
 */
export function createStore<S extends object>(store: S, entry?: Entry<S>): S & Hydrated {
  const annotations = Object.entries(store).map(([name, value]) => [
    name,
    typeof value === 'function' ? _autoActionBound : observableRef,
  ]);
  const observable = makeObservable(store, Object.fromEntries(annotations));
  return Object.assign(observable, { hydrate: entry ? persist(observable, entry) : async () => undefined });
}
