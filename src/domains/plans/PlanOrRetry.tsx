import { useFocusEffect } from '@react-navigation/native';
import { useCallback, useRef } from 'react';
import { LoadFailed, type LoadFailedProps } from '../../components/status/LoadFailed';
import { refusalIn } from '../../services/problemIn';
import { services } from '../../services/services';
import { isEntitled } from './isEntitled';

/** Whoever is on the free plan, or had the free trial, is told in these words. */
const PLAN_MISSING = /You need a Pro|Please subscribe|take a higher subscription plan/;

/** Takes the place of what comes with a plan, where it couldn't be loaded. Without one another try brings nothing. */
export function PlanOrRetry(props: LoadFailedProps) {
  const { error, onRetry } = props;
  const refusal = refusalIn(error);
  const isPlanMissing = !!refusal && (PLAN_MISSING.test(refusal) || !isEntitled());

  const retry = useRef(onRetry);
  retry.current = onRetry;
  const isChoosing = useRef(false);
  // Whoever comes back may have a plan by now.
  useFocusEffect(
    useCallback(() => {
      if (isChoosing.current) void retry.current();
      isChoosing.current = false;
    }, []),
  );

  function go() {
    isChoosing.current = true;
    services.nav.push('PostAuth', { screen: 'ChoosePlan' });
  }
  return (
    <LoadFailed {...props} way={isPlanMissing ? { icon: 'lock', label: 'Choose Plan', go } : undefined} />
  );
}
