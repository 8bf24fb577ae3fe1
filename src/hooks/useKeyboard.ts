import { useEffect, useRef, useState } from 'react';
import { Keyboard } from 'react-native';

/** Whether the phone's keyboard is open. In browsers it never is. */
export function useKeyboard(onShown: () => void): boolean {
  const [isShown, setIsShown] = useState(false);
  const latest = useRef(onShown);
  latest.current = onShown;
  useEffect(() => {
    const listeners = [
      Keyboard.addListener('keyboardDidShow', () => {
        setIsShown(true);
        latest.current();
      }),
      Keyboard.addListener('keyboardDidHide', () => setIsShown(false)),
    ];
    return () => {
      for (const listener of listeners) listener.remove();
    };
  }, []);
  return isShown;
}
