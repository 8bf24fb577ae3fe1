import { useEffect, useState } from 'react';
import { Text } from '../ui/Text';

/** Counts half a minute down; it only shows, and somebody else decides when the link takes its place. */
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
