/*
 * Draws the steps of a process as a vertical timeline. Each step yields one `Timeline` row, whose
 * point and connecting lines depend on its own flags and its place in the list. An empty or
 * missing list renders nothing.
 */
import { Timeline } from '../../components/timeline/Timeline';
import { Stack } from '../../components/ui/Stack';
import { Text } from '../../components/ui/Text';

export interface ProgressStep {
  title: string;
  subtitle: string;
  isCompleted?: boolean;
  isCurrentState?: boolean;
  date?: string;
}

const { SUCCESS, NEXT } = Timeline.states;
const type = Timeline.pointTypes.CIRCLE;

/**
 * Completion is tested first, so a step flagged both completed and current gets the small filled
 * dot, not the current icon. A step with neither flag has no point settings at all.
 */
const pointOf = ({ isCompleted, isCurrentState }: ProgressStep) => {
  if (isCompleted) return { state: SUCCESS, type, color: 'black', bg: 'black', size: 10 } as const;
  if (!isCurrentState) return undefined;
  const icon = { icon: 'icons/currentIcon.png', iconSize: 15 };
  return { state: NEXT, type, color: 'black', bg: 'white', size: 15, ...icon } as const;
};

export const ProgressComponentKivoDrive = ({ data = [] }: { data?: readonly ProgressStep[] }) =>
  data.map((step, index) => {
    // A step colours both of its halves by its own state. Between a completed step and an open
    // one, the upper half is therefore `SUCCESS` and the lower half `NEXT`.
    const line = { state: step.isCompleted ? SUCCESS : NEXT, color: 'black' } as const;
    // The outer ends stay open: the first step has no top line and the last no bottom line, so a
    // single step has neither. The key joins date and title, so undated steps need different
    // titles.
    return (
      <Timeline
        key={`step-${step.date}-${step.title}`}
        isTransactionDetail
        point={pointOf(step)}
        topLine={index > 0 ? line : undefined}
        bottomLine={index < data.length - 1 ? line : undefined}
      >
        <Stack py="s1">
          <Text preset="medium" color="black">
            {step.title}
          </Text>
          <Text preset="small" color="black">
            {step.subtitle}
          </Text>
        </Stack>
      </Timeline>
    );
  });
