/** Not encrypted. `openEncryptedStore` encrypts values before it saves them here. */
export const keyValueStore = {
  get: async (key: string): Promise<string | null> => localStorage.getItem(key),
  set: async (key: string, text: string): Promise<void> => localStorage.setItem(key, text),
  delete: async (key: string): Promise<void> => localStorage.removeItem(key),
};
