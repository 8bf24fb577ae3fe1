import { useFocusEffect } from '@react-navigation/native';
import { useCallback, useEffect, useRef, useState } from 'react';

interface WaitingPress {
  /** Everything that decides what the press opens has loaded. */
  isReady: boolean;
  /** Loads what is missing, and resolves with whether that succeeded. */
  reload: () => Promise<boolean>;
  open: () => void;
  /** Called when loading has failed, to show a message. */
  onFail: () => void;
}

/**
 * For buttons that open one screen or another, depending on data that may still be loading. An early press waits for
 * the data.
 */
export function useWaitingPress({ isReady, reload, open, onFail }: WaitingPress) {
  const [isWaiting, setIsWaiting] = useState(false);
  const pressId = useRef(0);

  // Leaving the screen cancels the press, so that nothing opens over the next screen.
  const cancel = useCallback(() => {
    pressId.current += 1;
    setIsWaiting(false);
  }, []);
  useFocusEffect(useCallback(() => cancel, [cancel]));

  useEffect(() => {
    if (!isWaiting || !isReady) return;
    cancel();
    open();
  }, [isWaiting, isReady]);

  async function press() {
    if (isReady) return open();
    const currentPress = pressId.current;
    setIsWaiting(true);
    if ((await reload()) || currentPress !== pressId.current) return;
    cancel();
    onFail();
  }

  return { press, isWaiting };
}
