import { useFocusEffect } from '@react-navigation/native';
import { useCallback, useRef } from 'react';
import { LoadFailed, type LoadFailedProps } from '../../components/status/LoadFailed';
import { refusalIn } from '../../services/problemIn';
import { services } from '../../services/services';
import { isEntitled } from './isEntitled';
import { refusalKind } from './refusalKind';

/**
 * Shown where data of a premium feature couldn't be loaded. Without a plan a retry would fail again, so it links to the
 * plans.
 */
export function PlanOrRetry(props: LoadFailedProps) {
  const { error, onRetry } = props;
  const refusal = refusalIn(error);
  const kind = refusalKind(refusal);
  const isPlanMissing = !!refusal && ((!!kind && kind !== 'unpaidDues') || !isEntitled());

  const retry = useRef(onRetry);
  retry.current = onRetry;
  const isChoosing = useRef(false);
  // The user may have chosen a plan on the other screen.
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
    <LoadFailed {...props} action={isPlanMissing ? { icon: 'lock', label: 'Choose Plan', go } : undefined} />
  );
}
