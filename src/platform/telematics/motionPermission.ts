/** iOS asks by itself when the recording of drives starts. */
export const motionPermission = {
  check: async (): Promise<boolean> => true,
  request: async (): Promise<unknown> => undefined,
};
