import { type RefObject, useEffect, useRef } from 'react';
import type { View } from 'react-native';

/**
 * Keeps the Tab key inside the selected panel, because a focused element in another one would scroll the page there.
 * Clicks and touches enable all panels again, since a swipe shows two of them.
 */
export function useOpenPanel(current: number): RefObject<(View | null)[]> {
  const panels = useRef<(View | null)[]>([]);
  useEffect(() => {
    const close = (isClosed: boolean) => {
      for (const [index, panel] of panels.current.entries())
        if (panel) (panel as unknown as HTMLElement).inert = isClosed && index !== current;
    };
    const onKey = ({ key }: KeyboardEvent) => key === 'Tab' && close(true);
    const onPointer = () => close(false);
    document.addEventListener('keydown', onKey, true);
    document.addEventListener('pointerdown', onPointer, true);
    return () => {
      document.removeEventListener('keydown', onKey, true);
      document.removeEventListener('pointerdown', onPointer, true);
      close(false);
    };
  }, [current]);
  return panels;
}
