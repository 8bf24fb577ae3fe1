import { useFocusEffect } from '@react-navigation/native';
import { useCallback, useEffect, useRef, useState } from 'react';

interface WaitingPress {
  /** All that decides where the press leads has come. */
  isReady: boolean;
  /** Asks for what is missing, and tells whether it has come. */
  reload: () => Promise<boolean>;
  open: () => void;
  /** It doesn't come: the person has to be told. */
  onFail: () => void;
}

/** A press that can't be answered yet waits, as long as the person stays on the page. */
export function useWaitingPress({ isReady, reload, open, onFail }: WaitingPress) {
  const [isWaiting, setIsWaiting] = useState(false);
  const wish = useRef(0);

  // Whoever goes elsewhere meanwhile has thought better of it.
  const forget = useCallback(() => {
    wish.current += 1;
    setIsWaiting(false);
  }, []);
  useFocusEffect(useCallback(() => forget, [forget]));

  useEffect(() => {
    if (!isWaiting || !isReady) return;
    forget();
    open();
  }, [isWaiting, isReady]);

  async function press() {
    if (isReady) return open();
    const own = wish.current;
    setIsWaiting(true);
    if ((await reload()) || own !== wish.current) return;
    forget();
    onFail();
  }

  return { press, isWaiting };
}
