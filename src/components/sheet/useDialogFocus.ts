import { type RefObject, useLayoutEffect, useRef } from 'react';
import { Keyboard, type View } from 'react-native';
import { useCover } from './covers';

/**
 * Screen readers of phones find an open sheet because the page beneath it is silent. Whoever types has the keyboard up, which would stay and cover
 * the sheet: it goes before any field of the sheet asks for it.
 */
export function useDialogFocus(_onEscape: () => void): RefObject<View | null> {
  useCover();
  useLayoutEffect(() => Keyboard.dismiss(), []);
  return useRef<View>(null);
}
