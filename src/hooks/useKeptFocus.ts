/** Phones lead their screen readers back by themselves. */
export const useKeptFocus = (): void => undefined;
