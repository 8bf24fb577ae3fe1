import { Children, useEffect, useState } from 'react';
import type { InTurnProps } from './InTurn';
import { Stack } from './Stack';

const waiting = new Set<() => void>();
let isRunning = false;

function goOn() {
  isRunning = waiting.size > 0;
  if (isRunning) requestAnimationFrame(run);
}

/** One with each frame, whoever waits. */
function run() {
  const [next] = waiting;
  if (next) waiting.delete(next);
  next?.();
  goOn();
}

function wait(turn: () => void): () => void {
  waiting.add(turn);
  if (!isRunning) goOn();
  return () => void waiting.delete(turn);
}

const heights = new Map<string, number>();

/**
 * Draws its children one after the other, each with a frame of its own: a browser scrolls no further while it draws.
 * Meanwhile it is as high as it was the last time.
 */
export function InTurn({ name, usualHeight, children }: InTurnProps) {
  const parts = Children.toArray(children);
  const [drawn, setDrawn] = useState(1);
  const isWhole = drawn >= parts.length;
  useEffect(() => {
    if (!isWhole) return wait(() => setDrawn(drawn + 1));
  }, [drawn, isWhole]);
  return (
    <Stack
      style={!isWhole && { minHeight: heights.get(name) ?? usualHeight }}
      onLayout={({ nativeEvent }) => {
        if (isWhole && nativeEvent.layout.height) heights.set(name, nativeEvent.layout.height);
      }}
    >
      {parts.slice(0, drawn)}
    </Stack>
  );
}
