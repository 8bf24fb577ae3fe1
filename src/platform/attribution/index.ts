import { tell } from '../outside/tell';

let isStarted = false;
let waiting: string[] = [];

/** Tells which campaign an install came from. Events before its start wait for it. */
export const attribution = {
  async init(devKey: string): Promise<void> {
    if (!devKey) throw new Error('Install attribution has no key');
    tell('attribution', 'init');
    isStarted = true;
    for (const name of waiting) tell('attribution', 'logEvent', name);
    waiting = [];
  },
  setCustomerUserId: (id: string): void => tell('attribution', 'setCustomerUserId', id),
  logEvent(name: 'fe_app_initialized' | 'fe_login' | 'fe_user_created'): void {
    if (isStarted) tell('attribution', 'logEvent', name);
    else waiting.push(name);
  },
};
