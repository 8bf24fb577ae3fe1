import { type RefObject, useRef } from 'react';
import type { View } from 'react-native';

/** On phones, what is scrolled away says itself that it is hidden. */
export const useOpenPanel = (_current: number): RefObject<(View | null)[]> => useRef<(View | null)[]>([]);
