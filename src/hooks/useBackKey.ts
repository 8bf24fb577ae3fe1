import { useEffect, useRef } from 'react';
import { BackHandler } from 'react-native';

/** Takes the phone's back key while the component is mounted; the latest one mounted is asked first. */
export function useBackKey(onBack: () => boolean): void {
  const latest = useRef(onBack);
  latest.current = onBack;
  useEffect(() => {
    const listener = BackHandler.addEventListener('hardwareBackPress', () => latest.current());
    return () => listener.remove();
  }, []);
}
