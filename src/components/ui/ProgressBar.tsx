import { useState } from 'react';
import type { Color } from '../../constants/tokens';
import { Looping } from './Looping';
import { Stack } from './Stack';

interface ProgressBarProps {
  label: string;
  /** 0 to 100; without it the bar shows that something goes on. */
  progress?: number;
  height?: number;
  width?: number;
  color?: Color;
  track?: Color;
}

export function ProgressBar({
  label,
  progress,
  height = 4,
  width,
  color = 'primary',
  track = 'grey60',
}: ProgressBarProps) {
  const [drawn, setDrawn] = useState(0);
  const isWaiting = progress === undefined;
  const filled = Math.min(100, Math.max(0, progress || 0));
  const bar = { height, radius: 'br100', background: color } as const;
  return (
    <Stack
      role="progressbar"
      aria-label={label}
      aria-valuemin={0}
      aria-valuemax={100}
      aria-valuenow={isWaiting ? undefined : Math.round(filled)}
      height={height}
      width={width}
      radius="br100"
      background={track}
      style={{ overflow: 'hidden' }}
      onLayout={isWaiting ? ({ nativeEvent }) => setDrawn(nativeEvent.layout.width) : undefined}
    >
      {!isWaiting && <Stack {...bar} width={`${filled}%`} />}
      {isWaiting && drawn > 0 && (
        <Looping translateX={[-drawn * 0.4, drawn]} ms={1200}>
          <Stack {...bar} width={drawn * 0.4} />
        </Looping>
      )}
    </Stack>
  );
}
