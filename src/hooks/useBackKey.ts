import { NavigationContext } from '@react-navigation/native';
import { useContext, useEffect, useRef } from 'react';
import { onBackKey } from '../platform/backKey';

/**
 * Takes the phone's back key while the component is mounted and its page in front; the latest one mounted is asked
 * first.
 */
export function useBackKey(onBack: () => boolean): void {
  const page = useContext(NavigationContext);
  const latest = useRef(onBack);
  latest.current = onBack;
  useEffect(() => onBackKey(() => page?.isFocused() !== false && latest.current()), [page]);
}
