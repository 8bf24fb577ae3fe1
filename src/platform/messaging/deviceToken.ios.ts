import { TurboModuleRegistry } from 'react-native';

/**
 * Expo returns Apple's token on iOS, but Firebase needs its own. Builds without Firebase's configuration lack its
 * native module. There the JavaScript package must not even be loaded, because it throws and ends the app despite
 * `catch`.
 */
const hasFirebase = () => TurboModuleRegistry.get('NativeRNFBTurboApp') !== null;
const loadFirebase = () => import('@react-native-firebase/messaging');

export const deviceToken = {
  async get(): Promise<string> {
    if (!hasFirebase()) throw new Error('This build has no push messages');
    const { getMessaging, getToken } = await loadFirebase();
    return getToken(getMessaging());
  },
  async forget(): Promise<void> {
    if (!hasFirebase()) return;
    const { deleteToken, getMessaging } = await loadFirebase();
    await deleteToken(getMessaging());
  },
};
