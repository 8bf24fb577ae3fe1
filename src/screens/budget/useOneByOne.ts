import { useEffect, useState } from 'react';

const AT_ONCE = 2;

/** How many of `count` items to render: two at first, then one more in each frame, so that they don't block the app. */
export function useOneByOne(count: number): number {
  const [rendered, setRendered] = useState(AT_ONCE);
  useEffect(() => {
    if (rendered >= count) return;
    const frame = requestAnimationFrame(() => setRendered(rendered + 1));
    return () => cancelAnimationFrame(frame);
  }, [rendered, count]);
  return rendered;
}
