import { useRef, useState } from 'react';

interface Shown<T> {
  isBusy: boolean;
  /** Of the last question; it stays while the next one is on its way, and goes when that fails. */
  result?: T;
  problem?: string;
}

/** Sends one question at a time, and never shows the answer to another one. */
export function useCalculation<T>() {
  const [shown, setShown] = useState<Shown<T>>({ isBusy: false });
  const count = useRef(0);
  const busy = useRef(false);

  async function calculate(ask: () => Promise<{ result: T } | { problem: string }>) {
    if (busy.current) return;
    busy.current = true;
    const own = count.current;
    setShown(({ result }) => ({ isBusy: true, result }));
    const outcome = await ask();
    if (own !== count.current) return;
    busy.current = false;
    setShown({ isBusy: false, ...outcome });
  }
  /** Another question: what was asked before no longer counts. */
  function forget() {
    count.current += 1;
    busy.current = false;
    setShown({ isBusy: false });
  }
  return { ...shown, calculate, forget };
}
