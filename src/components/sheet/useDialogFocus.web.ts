import { type RefObject, useEffect, useRef } from 'react';
import type { View } from 'react-native';
import { useInFront } from '../../hooks/useInFront';

const REACHABLE = 'a[href], button:not(:disabled), input, textarea, select, [tabindex="0"]';

/**
 * A dialog takes the keyboard's focus, keeps it until it closes, by Escape as well, and then gives it back. After
 * another page has covered it, it takes the focus again.
 */
export function useDialogFocus(onEscape: () => void): RefObject<View | null> {
  const dialog = useRef<View>(null);
  const latest = useRef(onEscape);
  latest.current = onEscape;
  const isInFront = useInFront();

  useEffect(() => {
    const element = dialog.current as unknown as HTMLElement;
    const before = document.activeElement as HTMLElement | null;

    function onKeyDown(event: KeyboardEvent) {
      if (event.key === 'Escape') latest.current();
      if (event.key !== 'Tab') return;
      const stops = [...element.querySelectorAll<HTMLElement>(REACHABLE)];
      const [from, to] = event.shiftKey ? [stops[0], stops.at(-1)] : [stops.at(-1), stops[0]];
      const isAtEnd = !from || document.activeElement === from || document.activeElement === element;
      if (!isAtEnd || (document.activeElement === element && !event.shiftKey)) return;
      event.preventDefault();
      to?.focus();
    }
    /** A click beside everything leaves the focus nowhere, where no key would be heard. */
    function onFocusLost({ relatedTarget }: FocusEvent) {
      if (!relatedTarget && document.activeElement === document.body) element.focus({ preventScroll: true });
    }
    element.addEventListener('keydown', onKeyDown);
    element.addEventListener('focusout', onFocusLost);
    return () => {
      element.removeEventListener('keydown', onKeyDown);
      element.removeEventListener('focusout', onFocusLost);
      before?.focus({ preventScroll: true });
    };
  }, []);
  useEffect(() => {
    if (isInFront) (dialog.current as unknown as HTMLElement).focus({ preventScroll: true });
  }, [isInFront]);
  return dialog;
}
