import { useEffect, useState } from 'react';
import { Keyboard } from 'react-native';
import { Stack } from '../ui/Stack';

/** As high as the keyboard while that is up, so that the end of a page can be scrolled above it. */
export function KeyboardSpacer() {
  const [height, setHeight] = useState(0);
  useEffect(() => {
    const listeners = [
      Keyboard.addListener('keyboardDidShow', ({ endCoordinates }) => setHeight(endCoordinates.height)),
      Keyboard.addListener('keyboardDidHide', () => setHeight(0)),
    ];
    return () => {
      for (const listener of listeners) listener.remove();
    };
  }, []);
  return height ? <Stack height={height} /> : null;
}
