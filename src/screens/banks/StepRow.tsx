import { type ReactNode, useRef } from 'react';
import type { View } from 'react-native';
import { Timeline } from '../../components/timeline/Timeline';
import { ProgressBar } from '../../components/ui/ProgressBar';
import { Stack } from '../../components/ui/Stack';
import { Text } from '../../components/ui/Text';

interface StepRowProps {
  title: string;
  /** The number of this step, from 1. */
  number: number;
  of: number;
  /** The number of the running step. The steps before it are done. */
  current: number;
  /** False while the current step waits for the user. */
  isBusy?: boolean;
  /** Shown under the title of the current step. */
  children?: ReactNode;
}

const { states } = Timeline;
const POINT = 32;

/** One of the steps that a screen runs automatically. */
export function StepRow({ title, number, of, current, isBusy = true, children }: StepRowProps) {
  const heading = useRef<View>(null);
  const isDone = number < current;
  const isCurrent = number === current;
  const line = { state: isDone ? states.SUCCESS : states.NEXT };
  return (
    <Timeline
      topLine={number > 1 ? line : undefined}
      bottomLine={number < of ? line : undefined}
      point={{
        anchorRef: heading,
        ...(isDone
          ? { state: states.SUCCESS, icon: 'icons/checkmark-green', iconSize: POINT }
          : { state: isCurrent ? states.CURRENT : states.NEXT, label: number, size: POINT }),
      }}
    >
      <Stack pl="s2" py="s3">
        <Stack ref={heading}>
          <Text
            preset={isCurrent ? 'semiBold' : undefined}
            color={isCurrent || isDone ? 'primary' : 'secondary'}
          >
            {title}
          </Text>
        </Stack>
        <Stack mt="s2">{isCurrent && isBusy ? <ProgressBar label={title} /> : <Stack height={4} />}</Stack>
        {isCurrent && children}
      </Stack>
    </Timeline>
  );
}
