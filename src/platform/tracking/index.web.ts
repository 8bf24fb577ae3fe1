/** Browsers have no such permission. */
export const tracking = {
  status: async (): Promise<string> => 'unavailable',
  request: async (): Promise<string> => 'unavailable',
};
