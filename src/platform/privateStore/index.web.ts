import { config } from '../../config/config';
import { openEncryptedStore } from '../storage/openEncryptedStore';
import { createPrivateStore } from './createPrivateStore';

const store = openEncryptedStore('kivo-private', config.storageKey);

export const privateStore = createPrivateStore(
  { get: store.read, set: store.write },
  config.environmentToken,
);
