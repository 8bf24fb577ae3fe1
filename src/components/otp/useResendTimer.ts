import { useCallback, useEffect, useState } from 'react';

const WAIT_MS = 30_000;

export function useResendTimer() {
  const [restarts, setRestarts] = useState(0);
  const [canResend, setCanResend] = useState(false);

  useEffect(() => {
    setCanResend(false);
    const timer = setTimeout(() => setCanResend(true), WAIT_MS);
    return () => clearTimeout(timer);
  }, [restarts]);

  return { canResend, restart: useCallback(() => setRestarts((count) => count + 1), []) };
}
