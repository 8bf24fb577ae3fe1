/** Only browsers need this: on phones, screen readers return to the last element by themselves. */
export const useRestoredFocus = (): void => undefined;
