import { useFocusEffect } from '@react-navigation/native';
import { useCallback, useEffect, useRef } from 'react';
import { AppState } from 'react-native';
import { formatDateToYYYYMMDD } from '../utils/dates';

const today = () => formatDateToYYYYMMDD(new Date());

/** Hears when somebody is back from another app, and whether another day has begun meanwhile. */
export function onReturn(listener: (isAnotherDay: boolean) => void): () => void {
  let leftOn: string | null = null;
  const changes = AppState.addEventListener('change', (state) => {
    if (state === 'background') leftOn = today();
    if (state !== 'active' || !leftOn) return;
    const isAnotherDay = leftOn !== today();
    leftOn = null;
    listener(isAnotherDay);
  });
  return () => changes.remove();
}

/** Each time the page comes into view: it opens, what covered it closes, or somebody finds it back in the app. */
export function useInView(run: () => unknown): void {
  useFocusEffect(
    useCallback(() => {
      run();
      return onReturn(run);
    }, [run]),
  );
}

/** For what usually stays as the page found it: phones keep an app for weeks, and its pages with it. */
export function useAnotherDay(run: () => unknown): void {
  const latest = useRef(run);
  latest.current = run;
  useEffect(() => onReturn((isAnotherDay) => isAnotherDay && latest.current()), []);
}
