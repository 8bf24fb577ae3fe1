import { getItemAsync, setItemAsync } from 'expo-secure-store';
import { config } from '../../config/config';
import { createPrivateStore } from './createPrivateStore';

export const privateStore = createPrivateStore(
  { get: getItemAsync, set: setItemAsync },
  config.environmentToken,
);
