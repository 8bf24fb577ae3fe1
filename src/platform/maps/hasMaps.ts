import { appPlatform } from '../device';
import { androidBuild } from '../device/androidBuild';

/** On Android, a map without an API key crashes the app. */
export const hasMaps = appPlatform !== 'android' || androidBuild.hasMaps === true;
