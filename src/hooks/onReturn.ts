import { useFocusEffect } from '@react-navigation/native';
import { useCallback, useEffect, useRef } from 'react';
import { AppState } from 'react-native';
import { formatDateToYYYYMMDD } from '../utils/dates';
import { useLater } from './useLater';

const today = () => formatDateToYYYYMMDD(new Date());

/** Calls `listener` when the user returns from another app, and reports whether the day has changed since. */
export function onReturn(listener: (isAnotherDay: boolean) => void): () => void {
  let dayLeft: string | null = null;
  const changes = AppState.addEventListener('change', (state) => {
    if (state === 'background') dayLeft = today();
    if (state !== 'active' || !dayLeft) return;
    const isAnotherDay = dayLeft !== today();
    dayLeft = null;
    listener(isAnotherDay);
  });
  return () => changes.remove();
}

/**
 * Runs each time the screen comes to the front: when it opens, when the screen on top closes, and when the user returns
 * to the app.
 */
export function useInView(run: () => unknown): void {
  useFocusEffect(
    useCallback(() => {
      run();
      return onReturn(run);
    }, [run]),
  );
}

/**
 * Runs when the user returns to the app on another day. Phones keep an app in memory for weeks, so data that loads only
 * once would become stale. If another screen covers this one, it runs when the user is back on this one: by another day
 * the token has usually expired, and a request in the background would be refused.
 */
export function useAnotherDay(run: () => unknown): void {
  const { later } = useLater();
  const latest = useRef(run);
  latest.current = run;
  useEffect(() => onReturn((isAnotherDay) => isAnotherDay && later(() => latest.current())), []);
}
