import { useState } from 'react';
import type { Color } from '../../constants/tokens';
import { Looping } from './Looping';
import { Stack } from './Stack';

interface ProgressBarProps {
  label: string;
  /** 0 to 100. If missing, the bar moves in an endless loop. */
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
  const [trackWidth, setTrackWidth] = useState(0);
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
      onLayout={isWaiting ? ({ nativeEvent }) => setTrackWidth(nativeEvent.layout.width) : undefined}
    >
      {!isWaiting && <Stack {...bar} width={`${filled}%`} />}
      {isWaiting && trackWidth > 0 && (
        <Looping translateX={[-trackWidth * 0.4, trackWidth]} ms={1200}>
          <Stack {...bar} width={trackWidth * 0.4} />
        </Looping>
      )}
    </Stack>
  );
}
