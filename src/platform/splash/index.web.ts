/** The page draws the launch splash itself, before any script runs. */
export const splash = {
  keep: (): void => undefined,
  hide: (): void => document.getElementById('launch')?.remove(),
};
