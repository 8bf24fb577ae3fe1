import { useEffect, useState } from 'react';
import { Text } from '../ui/Text';

/** Only shows the countdown. `useResendTimer` decides when a new code can be requested. */
export function CountdownButton() {
  const [seconds, setSeconds] = useState(30);
  useEffect(() => {
    const timer = setInterval(() => setSeconds((left) => Math.max(0, left - 1)), 1000);
    return () => clearInterval(timer);
  }, []);
  return (
    <Text preset="small" color="secondary" py="s3" style={{ fontVariant: ['tabular-nums'] }}>
      {`Resend code in 00:${String(seconds).padStart(2, '0')}`}
    </Text>
  );
}
