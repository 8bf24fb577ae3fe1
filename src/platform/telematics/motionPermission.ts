/** An iPhone asks by itself, when drives begin to be noticed. */
export const motionPermission = {
  check: async (): Promise<boolean> => true,
  request: async (): Promise<unknown> => undefined,
};
