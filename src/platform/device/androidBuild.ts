import { requireOptionalNativeModule } from 'expo';
import { appPlatform } from './index';

/** What `app.config.ts` has found in the generated Android project. */
interface AndroidBuild {
  /** It has a key for maps. */
  hasMaps?: boolean;
  /** It lacks the permissions that Google Play forbids to lenders: for contacts, and for writing to the storage. */
  isPlayLender?: boolean;
}

function read(): AndroidBuild {
  if (appPlatform !== 'android') return {};
  const build = requireOptionalNativeModule<{ manifest?: string }>('ExponentConstants');
  return JSON.parse(build?.manifest ?? 'null')?.extra ?? {};
}

/**
 * Describes the installed Android build, and is empty on iPhones. `Constants.expoConfig` would describe the latest update
 * over the air, which can't change the native project.
 */
export const androidBuild = read();
