import { NavigationContext } from '@react-navigation/native';
import { useContext, useEffect, useMemo, useRef } from 'react';

type Move = () => unknown;

/**
 * For navigation that a screen starts without a tap, after a delay or a response. `later(move, ms)` runs `move` when
 * the screen is in front, so that it never replaces a screen that the user has opened on top. It returns false if the
 * screen is closed already. Only the latest move is pending: each call replaces the one before, and closing the screen
 * cancels it. If the user must learn a result even then, use `useResult` (`components/toast`).
 */
export function useLater(): {
  later(move: Move, ms?: number): boolean;
  cancel(): void;
  /** Resolves when the screen is in front. Never resolves if the screen is closed before. */
  inFront(): Promise<void>;
  /** Whether the screen is in front now. */
  isInFront(): boolean;
} {
  const screen = useContext(NavigationContext);
  const cancelPending = useRef(() => {});
  const isUnmounted = useRef(false);
  useEffect(() => {
    isUnmounted.current = false;
    return () => {
      isUnmounted.current = true;
      cancelPending.current();
    };
  }, []);

  return useMemo(() => {
    const isInFront = () => !isUnmounted.current && screen?.isFocused() !== false;
    const cancel = () => cancelPending.current();
    function moveInFront(move: Move) {
      cancel();
      if (screen?.isFocused() !== false) move();
      else cancelPending.current = screen.addListener('focus', () => moveInFront(move));
    }
    function later(move: Move, ms = 0) {
      cancel();
      if (isUnmounted.current) return false;
      if (ms) {
        const timer = setTimeout(() => moveInFront(move), ms);
        cancelPending.current = () => clearTimeout(timer);
      } else moveInFront(move);
      return true;
    }
    const inFront = () => new Promise<void>((resolve) => later(resolve));
    return { later, cancel, inFront, isInFront };
  }, [screen]);
}
