import {
  applicationName,
  getAndroidId,
  getIosIdForVendorAsync,
  nativeApplicationVersion,
  nativeBuildVersion,
} from 'expo-application';
import { manufacturer, modelName, osVersion } from 'expo-device';
import { Platform } from 'react-native';
import { version } from '../../constants/build';

export type AppPlatform = 'android' | 'ios';

export const appPlatform: AppPlatform = Platform.OS === 'ios' ? 'ios' : 'android';

/** The version that the store installed. */
export const installedVersion = nativeApplicationVersion ?? version;

export const deviceFacts = {
  osVersion: osVersion ?? '',
  deviceCompany: manufacturer ?? '',
  deviceModel: modelName ?? '',
  appName: applicationName ?? '',
  appBuild: nativeBuildVersion ?? '',
};

/** Names this phone for as long as the app is installed. With it alone a person can sign in: never log it. */
export const getUniqueId = async (): Promise<string> =>
  appPlatform === 'ios' ? ((await getIosIdForVendorAsync()) ?? '') : getAndroidId();
