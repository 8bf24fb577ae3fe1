import { useEffect, useRef } from 'react';
import { ScrollView } from 'react-native';
import { useScrollEnd } from '../../components/layout/useScrollEnd';
import { Stack } from '../../components/ui/Stack';
import type { SubscriptionType } from '../../constants/enums';
import { useInFront } from '../../hooks/useInFront';
import { screenWidth } from '../../platform/screen';
import type { SubscriptionPlan } from '../../stores/meta';
import { SubscriptionPlanFeatures } from './SubscriptionPlanFeatures';

interface PlanPagesProps {
  plans: readonly SubscriptionPlan[];
  current: number;
  onChange: (index: number) => unknown;
}

/** What each plan includes. Swiping to another page selects its plan. */
export function PlanPages({ plans, current, onChange }: PlanPagesProps) {
  const list = useRef<ScrollView>(null);
  const offset = useRef(0);
  const shown = useRef<number>(undefined);
  /** Set while the list scrolls to a plan whose tab was pressed, so that the plans on the way aren't selected. */
  const isScrollingToTab = useRef(false);
  const isInFront = useInFront();
  const visibleIndex = () => Math.round(offset.current / screenWidth);
  const scrollEndProps = useScrollEnd(() => {
    if (!isScrollingToTab.current) onChange(visibleIndex());
    else isScrollingToTab.current = visibleIndex() !== current;
  });

  // If another screen opens over this one, the scrolling can stop halfway. It continues when the user is back.
  useEffect(() => {
    if (!isInFront) return;
    isScrollingToTab.current = visibleIndex() !== current;
    const animated = shown.current !== undefined && shown.current !== current;
    list.current?.scrollTo({ x: current * screenWidth, animated });
    shown.current = current;
  }, [current, isInFront]);

  return (
    <ScrollView
      {...scrollEndProps}
      ref={list}
      horizontal
      pagingEnabled
      bounces={false}
      showsHorizontalScrollIndicator={false}
      scrollEventThrottle={16}
      tabIndex={0}
      aria-label="Plans"
      onTouchStart={() => {
        isScrollingToTab.current = false;
      }}
      onScroll={(event) => {
        offset.current = event.nativeEvent.contentOffset.x;
        scrollEndProps.onScroll?.(event);
      }}
    >
      {plans.map(({ id }, index) => (
        <Stack key={id} width={screenWidth} px="s4" aria-hidden={index !== current}>
          <SubscriptionPlanFeatures subscription={id as SubscriptionType} />
        </Stack>
      ))}
    </ScrollView>
  );
}
