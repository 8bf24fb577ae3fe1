import { TurboModuleRegistry } from 'react-native';

/**
 * The system's own token is Apple's, which Firebase can't address. Builds without Firebase's files lack its native side,
 * and there the kit fails while it loads, which would end the app whoever catches it: so nobody loads it then.
 */
const hasKit = () => TurboModuleRegistry.get('NativeRNFBTurboApp') !== null;
const kit = () => import('@react-native-firebase/messaging');

export const deviceToken = {
  async get(): Promise<string> {
    if (!hasKit()) throw new Error('This build has no push messages');
    const { getMessaging, getToken } = await kit();
    return getToken(getMessaging());
  },
  async forget(): Promise<void> {
    if (!hasKit()) return;
    const { deleteToken, getMessaging } = await kit();
    await deleteToken(getMessaging());
  },
};
