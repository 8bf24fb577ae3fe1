import { useFocusEffect } from '@react-navigation/native';
import { useCallback, useRef } from 'react';
import { LoadFailed, type LoadFailedProps } from '../../components/status/LoadFailed';
import { refusalIn } from '../../services/problemIn';
import { services } from '../../services/services';
import { isEntitled } from './isEntitled';
import { refusalKind } from './refusalKind';

/** Takes the place of what comes with a plan, where it couldn't be loaded. Without one another try brings nothing. */
export function PlanOrRetry(props: LoadFailedProps) {
  const { error, onRetry } = props;
  const refusal = refusalIn(error);
  const kind = refusalKind(refusal);
  const isPlanMissing = !!refusal && ((!!kind && kind !== 'unpaidDues') || !isEntitled());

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
    <LoadFailed {...props} action={isPlanMissing ? { icon: 'lock', label: 'Choose Plan', go } : undefined} />
  );
}
