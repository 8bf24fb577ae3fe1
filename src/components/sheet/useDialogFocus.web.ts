import { type RefObject, useEffect, useRef } from 'react';
import type { View } from 'react-native';
import { useInFront } from '../../hooks/useInFront';

const FOCUSABLE = 'a[href], iframe, button:not(:disabled), input, textarea, select, [tabindex="0"]';

/**
 * Moves the focus into the dialog, keeps it there until the dialog closes, and then returns it. If another page has
 * covered the dialog, the focus comes back when that page closes. Escape calls `onEscape`.
 */
export function useDialogFocus(onEscape: () => void): RefObject<View | null> {
  const dialog = useRef<View>(null);
  const latest = useRef(onEscape);
  latest.current = onEscape;
  const isInFront = useInFront();

  useEffect(() => {
    const element = dialog.current as unknown as HTMLElement;
    const previousFocus = document.activeElement as HTMLElement | null;

    function onKeyDown(event: KeyboardEvent) {
      if (event.key === 'Escape') latest.current();
      if (event.key !== 'Tab') return;
      const focusable = [...element.querySelectorAll<HTMLElement>(FOCUSABLE)];
      const [from, to] = event.shiftKey ? [focusable[0], focusable.at(-1)] : [focusable.at(-1), focusable[0]];
      const isAtEnd = !from || document.activeElement === from || document.activeElement === element;
      if (!isAtEnd || (document.activeElement === element && !event.shiftKey)) return;
      event.preventDefault();
      to?.focus();
    }
    /** A click beside all elements removes the focus, and the dialog would no longer receive Escape. */
    function onFocusLost({ relatedTarget }: FocusEvent) {
      if (relatedTarget) return;
      // If the focus moves into a frame, it is there only after this event.
      setTimeout(() => document.activeElement === document.body && element.focus({ preventScroll: true }));
    }
    element.addEventListener('keydown', onKeyDown);
    element.addEventListener('focusout', onFocusLost);
    return () => {
      element.removeEventListener('keydown', onKeyDown);
      element.removeEventListener('focusout', onFocusLost);
      previousFocus?.focus({ preventScroll: true });
    };
  }, []);
  useEffect(() => {
    if (isInFront) (dialog.current as unknown as HTMLElement).focus({ preventScroll: true });
  }, [isInFront]);
  return dialog;
}
