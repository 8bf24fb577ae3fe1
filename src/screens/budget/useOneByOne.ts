import { useEffect, useState } from 'react';

const AT_ONCE = 2;

/** How many of these may be drawn by now: the first ones at once, each of the others with a frame of its own. */
export function useOneByOne(count: number): number {
  const [drawn, setDrawn] = useState(AT_ONCE);
  useEffect(() => {
    if (drawn >= count) return;
    const frame = requestAnimationFrame(() => setDrawn(drawn + 1));
    return () => cancelAnimationFrame(frame);
  }, [drawn, count]);
  return drawn;
}
