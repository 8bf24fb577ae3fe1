import { useIsFocused } from '@react-navigation/native';
import { useBackKey } from './useBackKey';

/** While its screen is in front, the phone's back key does nothing. */
export function useDisableBack(): void {
  const isFocused = useIsFocused();
  useBackKey(() => isFocused);
}
