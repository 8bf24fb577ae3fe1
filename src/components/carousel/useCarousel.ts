import { useEffect, useRef, useState } from 'react';
import { Animated, type NativeScrollEvent, type NativeSyntheticEvent, type ScrollView } from 'react-native';
import { CATEGORY_TYPE } from '../../constants/enums';
import { useNativeDriver } from '../../platform/motion';
import { screenWidth } from '../../platform/screen';
import { type AnalyticsEvent, PushEvent } from '../../telemetry/PushEvent';
import { useScrollEnd } from '../layout/useScrollEnd';

export interface CarouselCallbacks {
  /**
   * Called with (false, false) when the next button leaves the first slide, with (true) when it is pressed on the last
   * one, and with (false, true) when the user skips the carousel. Swiping never calls it.
   */
  onReachLastHandler: (reachedLast: boolean, skipped?: boolean) => unknown;
  /** The carousel's name in analytics. Without it no events are sent. */
  analyticsEventName?: string;
  /** Called with the number of the visible slide, starting at 1. */
  carouselNumberCallback?: (number: number) => void;
}

/** The first onboarding slides appear without a tap, so they aren't reported as opened at the start. */
const FIRST_REPORTED_ONBOARDING_SLIDE = 2;

export function useCarousel(length: number, callbacks: CarouselCallbacks) {
  const { onReachLastHandler, analyticsEventName: name, carouselNumberCallback } = callbacks;
  const [index, setIndex] = useState(0);
  const list = useRef<ScrollView>(null);
  const scrollX = useRef(new Animated.Value(0)).current;
  const offset = useRef(0);
  const settledOffset = useRef(0);
  const reported = useRef(-1);

  function report(
    category: AnalyticsEvent['category'],
    action: AnalyticsEvent['action'],
    additionalData?: Record<string, unknown>,
  ) {
    if (name) PushEvent({ category, action, label: action, additionalData });
  }
  const reportOpened = (page: number) =>
    report(CATEGORY_TYPE.OPENED, `(KA) Opened ${name} screen ${page + 1}`);

  useEffect(() => {
    if (name !== 'Onboarding' || index >= FIRST_REPORTED_ONBOARDING_SLIDE) reportOpened(index);
  }, [name]);

  useEffect(() => {
    if (index) list.current?.scrollTo({ x: index * screenWidth, animated: true });
    carouselNumberCallback?.(index + 1);
  }, [index]);

  const scrollEndProps = useScrollEnd(() => {
    const page = Math.round(offset.current / screenWidth);
    if (page !== reported.current) {
      const direction = offset.current >= settledOffset.current ? 'right' : 'left';
      reported.current = page;
      reportOpened(page);
      report(CATEGORY_TYPE.SWIPED, `(KA) Swipe ${direction} ${name} screen ${page + 1}`);
    }
    settledOffset.current = offset.current;
    setIndex(page);
  });

  const onScroll = Animated.event<NativeScrollEvent>([{ nativeEvent: { contentOffset: { x: scrollX } } }], {
    useNativeDriver,
    listener: (event: NativeSyntheticEvent<NativeScrollEvent>) => {
      offset.current = event.nativeEvent.contentOffset.x;
      scrollEndProps.onScroll?.(event);
    },
  });

  return {
    index,
    isLast: index >= length - 1,
    scrollX,
    listProps: { ...scrollEndProps, ref: list, onScroll },
    next() {
      const data = { carouselNumber: index + 1 };
      report(CATEGORY_TYPE.CLICKED, `(KA) Clicked Next Arrow Icon ${name} Screen`, data);
      if (index === 0) onReachLastHandler(false, false);
      if (index >= length - 1) onReachLastHandler(true);
      else setIndex(index + 1);
    },
    skip() {
      report(CATEGORY_TYPE.CLICKED, `(KA) Clicked Skip ${name} Screens`, { carouselNumber: index + 1 });
      onReachLastHandler(false, true);
    },
  };
}
