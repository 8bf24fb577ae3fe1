import { NativeModules } from 'react-native';

interface ProveManagerModule {
  getMyPromise(): Promise<unknown>;
  unregisterDevice(): Promise<void>;
}

/** The kit that proves whose phone this is. It is not included: without it every attempt fails. */
export function phonePossession(): ProveManagerModule {
  const { ProveManagerModule } = NativeModules;
  if (!ProveManagerModule) throw new Error('The proof of a phone is not included in this build');
  return ProveManagerModule;
}
