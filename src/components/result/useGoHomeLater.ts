import { useIsFocused } from '@react-navigation/native';
import { useEffect, useRef, useState } from 'react';
import { goHome } from '../../services/goHome';

const WAIT_MS = 2000;

/** Leads home after a moment. While another page covers this one it waits until this one is in front again. */
export function useGoHomeLater() {
  const isFocused = useIsFocused();
  const [isDue, setIsDue] = useState(false);
  const timer = useRef<ReturnType<typeof setTimeout>>(undefined);

  useEffect(() => () => clearTimeout(timer.current), []);
  useEffect(() => {
    if (!isDue || !isFocused) return;
    setIsDue(false);
    goHome();
  }, [isDue, isFocused]);

  return {
    goHomeLater() {
      clearTimeout(timer.current);
      timer.current = setTimeout(() => setIsDue(true), WAIT_MS);
    },
    stay() {
      clearTimeout(timer.current);
      setIsDue(false);
    },
  };
}
