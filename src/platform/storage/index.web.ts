/** The browser's plain key-value store. What goes in is already encrypted. */
export const keyValueStore = {
  get: async (key: string): Promise<string | null> => localStorage.getItem(key),
  set: async (key: string, text: string): Promise<void> => localStorage.setItem(key, text),
  delete: async (key: string): Promise<void> => localStorage.removeItem(key),
};
