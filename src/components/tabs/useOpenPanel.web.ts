import { type RefObject, useEffect, useRef } from 'react';
import type { View } from 'react-native';

/**
 * The Tab key goes through the chosen panel alone: in another one, it would scroll there. For fingers and mice all of
 * them stay open, since two show while one is swiped away.
 */
export function useOpenPanel(current: number): RefObject<(View | null)[]> {
  const panels = useRef<(View | null)[]>([]);
  useEffect(() => {
    const close = (isClosed: boolean) => {
      for (const [place, panel] of panels.current.entries())
        if (panel) (panel as unknown as HTMLElement).inert = isClosed && place !== current;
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
