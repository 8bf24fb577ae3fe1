import { type RefObject, useEffect, useLayoutEffect, useRef } from 'react';
import { AccessibilityInfo, Keyboard, type View } from 'react-native';
import { useCover } from './covers';

/**
 * Screen readers of phones go to what is open, and the page beneath it is silent. Whoever types has the keyboard up,
 * which would stay and cover the sheet: it goes before any field of the sheet asks for it.
 */
export function useDialogFocus(_onEscape: () => void): RefObject<View | null> {
  const dialog = useRef<View>(null);
  useCover();
  useLayoutEffect(() => Keyboard.dismiss(), []);
  useEffect(() => {
    if (dialog.current) AccessibilityInfo.sendAccessibilityEvent(dialog.current, 'focus');
  }, []);
  return dialog;
}
