import { useEffect, useRef } from 'react';
import { onBackKey } from '../platform/backKey';

/** Takes the phone's back key while the component is mounted; the latest one mounted is asked first. */
export function useBackKey(onBack: () => boolean): void {
  const latest = useRef(onBack);
  latest.current = onBack;
  useEffect(() => onBackKey(() => latest.current()), []);
}
