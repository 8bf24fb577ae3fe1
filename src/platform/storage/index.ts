import AsyncStorage from '@react-native-async-storage/async-storage';

/** The phone's plain key-value store. What goes in is already encrypted. */
export const keyValueStore = {
  get: (key: string): Promise<string | null> => AsyncStorage.getItem(key),
  set: (key: string, text: string): Promise<void> => AsyncStorage.setItem(key, text),
  delete: (key: string): Promise<void> => AsyncStorage.removeItem(key),
};
