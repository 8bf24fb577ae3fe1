import { tell } from '../outside/tell';

/** For crashes of native code. `crashReporter` reports errors in JavaScript. */
export const crashCollection = {
  enable: async (): Promise<void> => tell('crashCollection', 'enable'),
  setUserId: (id: string): void => tell('crashCollection', 'setUserId', id),
  setAttribute: (name: string, _value: string): void => tell('crashCollection', 'setAttribute', name),
};
