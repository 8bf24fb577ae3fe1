import { bytesToHex } from '@noble/ciphers/utils.js';
import { config } from '../../config/config';
import { appName, version } from '../../constants/build';
import { randomBytes } from '../random';
import { openEncryptedStore } from '../storage/openEncryptedStore';
import type { AppPlatform } from './index';

/** In browsers the app behaves like on an Android phone. */
export const appPlatform: AppPlatform = 'android';

export const installedVersion = version;

export const deviceFacts = {
  osVersion: '',
  deviceCompany: '',
  deviceModel: 'Browser',
  appName: appName.displayName,
  appBuild: version.split('.').at(-1) ?? '',
};

const store = openEncryptedStore('kivo-device', config.storageKey);

let newId: string | undefined;

/** Stays the same until the browser's storage is cleared. It can sign the user in, so never log it. */
export async function getUniqueId(): Promise<string> {
  const savedId = await store.read('id').catch(() => null);
  if (savedId) return savedId;
  newId ??= bytesToHex(randomBytes(8));
  // Nobody can sign in without an id, so one that the browser refuses to save lasts until the page is closed.
  await store.write('id', newId).catch(() => undefined);
  return newId;
}
