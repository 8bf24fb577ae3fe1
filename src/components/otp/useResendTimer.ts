import { useCallback, useEffect, useState } from 'react';

const WAIT_MS = 30_000;

/** A new code may be asked for half a minute after the last one. */
export function useResendTimer() {
  const [started, setStarted] = useState(0);
  const [canResend, setCanResend] = useState(false);

  useEffect(() => {
    setCanResend(false);
    const timer = setTimeout(() => setCanResend(true), WAIT_MS);
    return () => clearTimeout(timer);
  }, [started]);

  return { canResend, restart: useCallback(() => setStarted((count) => count + 1), []) };
}
