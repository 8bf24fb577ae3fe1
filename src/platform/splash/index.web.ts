/** The HTML page contains the splash screen, so that it appears before any script has loaded. */
export const splash = {
  keep: (): void => undefined,
  hide: (): void => document.getElementById('launch')?.remove(),
};
