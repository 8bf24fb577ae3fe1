import { useBackKey } from './useBackKey';

/** While its screen is in front, the phone's back key does nothing. */
export const useDisableBack = (): void => useBackKey(() => true);
