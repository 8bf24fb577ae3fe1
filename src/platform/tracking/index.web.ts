/** Browsers have no such question; nothing is linked here. */
export const tracking = {
  status: async (): Promise<string> => 'unavailable',
  request: async (): Promise<string> => 'unavailable',
};
