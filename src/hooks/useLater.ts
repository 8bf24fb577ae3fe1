import { NavigationContext } from '@react-navigation/native';
import { useContext, useEffect, useMemo, useRef } from 'react';

type Move = () => unknown;

/**
 * For moves that a page makes by itself, after a while or when an answer has come: `later(move, ms)`, which is false
 * when the page was left before; `stay` calls the move off. There is one at a time, the latest.
 *
 * A page leads on only while it is in front. Under another page the move waits until that one is closed, and it ends
 * with its own.
 */
export function useLater(): {
  later(move: Move, ms?: number): boolean;
  stay(): void;
  /** For what is longer than one move: goes on when the page is in front, and never when it was left. */
  inFront(): Promise<void>;
} {
  const page = useContext(NavigationContext);
  const end = useRef(() => {});
  const isGone = useRef(false);
  useEffect(() => {
    isGone.current = false;
    return () => {
      isGone.current = true;
      end.current();
    };
  }, []);

  return useMemo(() => {
    const stay = () => end.current();
    function lead(move: Move) {
      stay();
      if (page?.isFocused() !== false) move();
      else end.current = page.addListener('focus', () => lead(move));
    }
    function later(move: Move, ms = 0) {
      stay();
      if (isGone.current) return false;
      if (ms) {
        const timer = setTimeout(() => lead(move), ms);
        end.current = () => clearTimeout(timer);
      } else lead(move);
      return true;
    }
    const inFront = () => new Promise<void>((resolve) => later(resolve));
    return { later, stay, inFront };
  }, [page]);
}
