import { useEffect } from 'react';
import { LottieAnimation } from '../../components/animation/LottieAnimation';
import { FixedBottomSheetWrapper } from '../../components/sheet/FixedBottomSheetWrapper';
import { Stack } from '../../components/ui/Stack';
import { StepBar } from '../../components/ui/StepBar';
import { Text } from '../../components/ui/Text';
import { PushEvent } from '../../telemetry/PushEvent';
import type { ProgressStep } from './steps';

interface ProgressSheetProps {
  steps: readonly ProgressStep[];
  /** The number of the step that is shown, from 1. */
  current: number;
  height?: number;
  /** Added to the analytics event of each step. */
  eventData?: Record<string, unknown>;
}

export function ProgressSheet({ steps, current, height, eventData }: ProgressSheetProps) {
  const { title, lottieName } = steps[current - 1]!;
  useEffect(
    () =>
      PushEvent({
        category: 'opened',
        action: `(KA) Opened ${title}`,
        label: `(KA) Opened  ${title}`,
        additionalData: eventData,
      }),
    [title],
  );
  return (
    <FixedBottomSheetWrapper height={height} label={title}>
      <Stack align="center" mb="s6">
        <Stack width={50} height={4} radius="br100" background="grey60" />
      </Stack>
      <StepBar pages={steps.map(({ stepNumber }) => stepNumber)} current={current} />
      <Stack fill center gap="s6">
        <LottieAnimation name={lottieName} width={200} height={200} />
        <Text role="heading" preset="h3" align="center" aria-live="polite">
          {title}
        </Text>
      </Stack>
    </FixedBottomSheetWrapper>
  );
}
