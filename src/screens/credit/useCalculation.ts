import { useRef, useState } from 'react';

interface Shown<T> {
  isBusy: boolean;
  /** The last result. It stays visible during the next calculation, and is removed if that fails. */
  result?: T;
  problem?: string;
}

/** Runs one calculation at a time, and ignores the result of one that was abandoned. */
export function useCalculation<T>() {
  const [shown, setShown] = useState<Shown<T>>({ isBusy: false });
  const lastCalculationId = useRef(0);
  const busy = useRef(false);

  async function calculate(request: () => Promise<{ result: T } | { problem: string }>) {
    if (busy.current) return;
    busy.current = true;
    const calculationId = lastCalculationId.current;
    setShown(({ result }) => ({ isBusy: true, result }));
    const outcome = await request();
    if (calculationId !== lastCalculationId.current) return;
    busy.current = false;
    setShown({ isBusy: false, ...outcome });
  }
  /** Abandons the running calculation and removes the last result. */
  function reset() {
    lastCalculationId.current += 1;
    busy.current = false;
    setShown({ isBusy: false });
  }
  return { ...shown, calculate, reset };
}
