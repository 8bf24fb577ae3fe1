import { type RefObject, useRef } from 'react';
import type { View } from 'react-native';

/** Screen readers of phones find an open sheet by its role. */
export const useDialogFocus = (_onEscape: () => void): RefObject<View | null> => useRef<View>(null);
