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

/** The version from the app store. Over-the-air updates don't change it. */
export const installedVersion = nativeApplicationVersion ?? version;

export const deviceFacts = {
  osVersion: osVersion ?? '',
  deviceCompany: manufacturer ?? '',
  deviceModel: modelName ?? '',
  appName: applicationName ?? '',
  appBuild: nativeBuildVersion ?? '',
};

/** Stays the same while the app is installed. It can sign the user in, so never log it. */
export const getUniqueId = async (): Promise<string> =>
  appPlatform === 'ios' ? ((await getIosIdForVendorAsync()) ?? '') : getAndroidId();
