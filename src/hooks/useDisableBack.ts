import { useBackKey } from './useBackKey';

export const useDisableBack = (): void => useBackKey(() => true);
