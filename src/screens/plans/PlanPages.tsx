import { useEffect, useRef } from 'react';
import { ScrollView } from 'react-native';
import { useScrollRest } from '../../components/layout/useScrollRest';
import { Stack } from '../../components/ui/Stack';
import type { SubscriptionType } from '../../constants/enums';
import { useInFront } from '../../hooks/useInFront';
import { screenWidth } from '../../platform/screen';
import type { SubscriptionPlan } from '../../stores/meta';
import { SubscriptionPlanFeatures } from './SubscriptionPlanFeatures';

interface PlanPagesProps {
  plans: readonly SubscriptionPlan[];
  current: number;
  onChange: (place: number) => unknown;
}

/** What each plan includes, side by side: swiping chooses too. */
export function PlanPages({ plans, current, onChange }: PlanPagesProps) {
  const list = useRef<ScrollView>(null);
  const offset = useRef(0);
  const shown = useRef<number>(undefined);
  /** On its way to the plan whose tab was pressed: those that it passes aren't chosen. */
  const isSent = useRef(false);
  const isInFront = useInFront();
  const placeNow = () => Math.round(offset.current / screenWidth);
  const rest = useScrollRest(() => {
    if (!isSent.current) onChange(placeNow());
    else isSent.current = placeNow() !== current;
  });

  // Another page may have come over it on the way.
  useEffect(() => {
    if (!isInFront) return;
    isSent.current = placeNow() !== current;
    const animated = shown.current !== undefined && shown.current !== current;
    list.current?.scrollTo({ x: current * screenWidth, animated });
    shown.current = current;
  }, [current, isInFront]);

  return (
    <ScrollView
      {...rest}
      ref={list}
      horizontal
      pagingEnabled
      bounces={false}
      showsHorizontalScrollIndicator={false}
      scrollEventThrottle={16}
      tabIndex={0}
      aria-label="Plans"
      onTouchStart={() => {
        isSent.current = false;
      }}
      onScroll={(event) => {
        offset.current = event.nativeEvent.contentOffset.x;
        rest.onScroll?.(event);
      }}
    >
      {plans.map(({ id }, place) => (
        <Stack key={id} width={screenWidth} px="s4" aria-hidden={place !== current}>
          <SubscriptionPlanFeatures subscription={id as SubscriptionType} />
        </Stack>
      ))}
    </ScrollView>
  );
}
