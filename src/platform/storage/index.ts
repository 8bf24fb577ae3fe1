import AsyncStorage from '@react-native-async-storage/async-storage';

/** Not encrypted. `openEncryptedStore` encrypts values before it saves them here. */
export const keyValueStore = {
  get: (key: string): Promise<string | null> => AsyncStorage.getItem(key),
  set: (key: string, text: string): Promise<void> => AsyncStorage.setItem(key, text),
  delete: (key: string): Promise<void> => AsyncStorage.removeItem(key),
};
