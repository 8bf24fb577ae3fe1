import { NativeModules } from 'react-native';

interface ProveManagerModule {
  getMyPromise(): Promise<unknown>;
  unregisterDevice(): Promise<void>;
}

/** The SDK that verifies the phone's number with its carrier. It isn't included, so every attempt fails. */
export function phonePossession(): ProveManagerModule {
  const { ProveManagerModule } = NativeModules;
  if (!ProveManagerModule) throw new Error('The proof of a phone is not included in this build');
  return ProveManagerModule;
}
