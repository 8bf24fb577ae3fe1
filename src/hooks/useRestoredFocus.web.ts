import { useEffect, useRef } from 'react';
import { useInFront } from './useInFront';

const isShown = (element: Element | null | undefined) =>
  !!element && element !== document.body && element.getClientRects().length > 0;

/**
 * When the user returns to a screen, moves the keyboard's focus back to the element that had it. Browsers forget it,
 * and keyboard users would start at the top again. Text fields are left out, because focus would open a phone's
 * on-screen keyboard.
 */
export function useRestoredFocus(): void {
  const isInFront = useInFront();
  const last = useRef<HTMLElement>(undefined);
  useEffect(() => {
    if (!isInFront) return;
    const isField = last.current?.matches('input, textarea');
    if (isShown(last.current) && !isField && !isShown(document.activeElement))
      last.current?.focus({ preventScroll: true });
    const remember = ({ target }: FocusEvent) => {
      last.current = target as HTMLElement;
    };
    document.addEventListener('focusin', remember);
    return () => document.removeEventListener('focusin', remember);
  }, [isInFront]);
}
