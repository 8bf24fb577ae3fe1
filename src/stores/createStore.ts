import { _autoActionBound, makeObservable, observableRef } from 'mobx';
import { type Entry, persist } from './persist';

interface Hydrated {
  hydrate(signal?: AbortSignal): Promise<void>;
}

type Setters<F> = { [K in keyof F & string as `set${Capitalize<K>}`]: (value: F[K]) => void };

/** The fields, each with its plain setter: `email` and `setEmail(value)`. `onSet` hears which one was given a value. */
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
 * Makes fields observable and methods bound actions. Records and lists are kept as they are given and replaced
 * whole, never changed inside. With an entry the listed fields outlive the run.
 */
export function createStore<S extends object>(store: S, entry?: Entry<S>): S & Hydrated {
  const annotations = Object.entries(store).map(([name, value]) => [
    name,
    typeof value === 'function' ? _autoActionBound : observableRef,
  ]);
  const observable = makeObservable(store, Object.fromEntries(annotations));
  return Object.assign(observable, { hydrate: entry ? persist(observable, entry) : async () => undefined });
}
