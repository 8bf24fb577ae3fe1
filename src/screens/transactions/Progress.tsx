import { Divider } from '../../components/layout/Divider';
import { Timeline } from '../../components/timeline/Timeline';
import { Stack } from '../../components/ui/Stack';
import { Text } from '../../components/ui/Text';
import { formatDateAndClock } from '../../utils/dates';

const { states, pointTypes } = Timeline;

export interface ProgressStep {
  title?: string;
  date?: string;
  isCompleted?: boolean;
  isCurrentState?: boolean;
  isFailed?: boolean;
  isUnderReview?: boolean;
}

export function pointOf({ isFailed, isCompleted, isUnderReview, isCurrentState }: ProgressStep) {
  const { CIRCLE, OUTLINE } = pointTypes;
  if (isFailed) return { state: states.ERROR, color: 'red20', bg: 'red20', type: CIRCLE, size: 10 } as const;
  if (isCompleted)
    return { state: states.SUCCESS, color: 'black', bg: 'black', type: CIRCLE, size: 10 } as const;
  if (isUnderReview)
    return {
      state: states.UNDER_REVIEW,
      color: 'yellow10',
      bg: 'yellow10',
      type: OUTLINE,
      size: 15,
    } as const;
  if (isCurrentState) return { state: states.CURRENT, color: 'black', type: OUTLINE, size: 14 } as const;
  return { state: states.NEXT, color: 'grey60', bg: 'grey60', type: CIRCLE, size: 10 } as const;
}

export function lineOf({ isCompleted, isUnderReview }: ProgressStep, isReached = false) {
  if (isCompleted || isReached) return { state: states.SUCCESS };
  return { state: isUnderReview ? states.UNDER_REVIEW : states.NEXT };
}

export function ProgressComponent({ data }: { data: ProgressStep[] }) {
  if (!data.length) return null;
  return (
    <Stack>
      <Text preset="small" color="secondary" role="heading" my="s2">
        Progress
      </Text>
      {data.map((step, index) => {
        const { title, date, isFailed, isCurrentState, isUnderReview } = step;
        const isReached = isCurrentState || isFailed;
        return (
          <Timeline
            key={`${title}-${index}`}
            isTransactionDetail
            point={pointOf(step)}
            topLine={index > 0 ? lineOf(step, isReached) : undefined}
            bottomLine={index < data.length - 1 ? lineOf(step) : undefined}
          >
            <Stack py="s2" pl="s1">
              <Text preset="body medium" color={isFailed ? 'red20' : isUnderReview ? 'yellow10' : undefined}>
                {title}
              </Text>
              {!!date && (
                <Text preset="small" color={isUnderReview ? 'yellow10' : 'secondary'}>
                  {formatDateAndClock(date)}
                </Text>
              )}
            </Stack>
          </Timeline>
        );
      })}
      <Divider />
    </Stack>
  );
}
