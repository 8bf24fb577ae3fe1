import { Children, useEffect, useState } from 'react';
import type { RenderOneByOneProps } from './RenderOneByOne';
import { Stack } from './Stack';

const queue = new Set<() => void>();
let isRunning = false;

function scheduleNext() {
  isRunning = queue.size > 0;
  if (isRunning) requestAnimationFrame(runNext);
}

/** Runs one callback per frame. */
function runNext() {
  const [next] = queue;
  if (next) queue.delete(next);
  next?.();
  scheduleNext();
}

function enqueue(callback: () => void): () => void {
  queue.add(callback);
  if (!isRunning) scheduleNext();
  return () => void queue.delete(callback);
}

const heights = new Map<string, number>();

/**
 * Renders its children one after the other, each in a frame of its own, because a browser can't scroll while it
 * renders. Until all of them are rendered, the element keeps the height that it had the last time.
 */
export function RenderOneByOne({ name, usualHeight, children }: RenderOneByOneProps) {
  const items = Children.toArray(children);
  const [count, setCount] = useState(1);
  const isComplete = count >= items.length;
  useEffect(() => {
    if (!isComplete) return enqueue(() => setCount(count + 1));
  }, [count, isComplete]);
  return (
    <Stack
      style={!isComplete && { minHeight: heights.get(name) ?? usualHeight }}
      onLayout={({ nativeEvent }) => {
        if (isComplete && nativeEvent.layout.height) heights.set(name, nativeEvent.layout.height);
      }}
    >
      {items.slice(0, count)}
    </Stack>
  );
}
