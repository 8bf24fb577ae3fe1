import { useEffect, useRef } from 'react';
import { ScrollView } from 'react-native';
import { useScrollRest } from '../../components/layout/useScrollRest';
import { Stack } from '../../components/ui/Stack';
import type { SubscriptionType } from '../../constants/enums';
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
  const isShown = useRef(false);
  const rest = useScrollRest(() => onChange(Math.round(offset.current / screenWidth)));

  useEffect(() => {
    list.current?.scrollTo({ x: current * screenWidth, animated: isShown.current });
    isShown.current = true;
  }, [current]);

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
