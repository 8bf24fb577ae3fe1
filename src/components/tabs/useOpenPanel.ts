import { type RefObject, useRef } from 'react';
import type { View } from 'react-native';

/** Phones need nothing here: `SwipeTabs` hides the other panels from screen readers. */
export const useOpenPanel = (_current: number): RefObject<(View | null)[]> => useRef<(View | null)[]>([]);
