import { useEffect, useRef } from 'react';
import { useInFront } from './useInFront';

const isShown = (element: Element | null | undefined) =>
  !!element && element !== document.body && element.getClientRects().length > 0;

/**
 * Browsers forget what had the keyboard's focus on a page that another one covers. Back on it, people go on where they
 * left it, not at its top. Fields stay closed: they would call up the keyboard of a phone.
 */
export function useKeptFocus(): void {
  const isInFront = useInFront();
  const last = useRef<HTMLElement>(undefined);
  useEffect(() => {
    if (!isInFront) return;
    const isField = last.current?.matches('input, textarea');
    if (isShown(last.current) && !isField && !isShown(document.activeElement))
      last.current?.focus({ preventScroll: true });
    const note = ({ target }: FocusEvent) => {
      last.current = target as HTMLElement;
    };
    document.addEventListener('focusin', note);
    return () => document.removeEventListener('focusin', note);
  }, [isInFront]);
}
