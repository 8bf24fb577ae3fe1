import { type ReactNode, useEffect, useState } from 'react';
import { useInFront } from '../../hooks/useInFront';
import { Stack } from '../ui/Stack';

/** Texts that screen readers read when their screen opens. */
export function AnnouncedOnce({ children }: { children: ReactNode }) {
  const isInFront = useInFront();
  const [isNew, setIsNew] = useState(true);
  // Browsers would announce an alert again when the user returns to the screen.
  useEffect(() => {
    if (!isInFront) setIsNew(false);
  }, [isInFront]);
  return <Stack role={isNew ? 'alert' : undefined}>{children}</Stack>;
}
