import { type RefObject, useEffect, useLayoutEffect, useRef } from 'react';
import { AccessibilityInfo, Keyboard, type View } from 'react-native';
import { useCover } from './covers';

/**
 * Moves the focus of screen readers into the dialog, and hides the page under it. An open keyboard would cover the
 * dialog, so it is closed before a field of the dialog can open it again.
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
