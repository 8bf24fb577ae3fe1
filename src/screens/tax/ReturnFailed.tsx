import { LoadFailed } from '../../components/status/LoadFailed';
import type { useTax } from '../../domains/tax/useTax';

export const ReturnFailed = ({ hasFailed, taxCompleteData, reload }: ReturnType<typeof useTax>) => {
  if (!hasFailed) return null;
  const isStale = !!taxCompleteData.taxReturn;
  return (
    <LoadFailed
      compact={isStale}
      message={isStale ? 'This may be out of date.' : 'Your tax return didn’t load.'}
      onRetry={reload}
    />
  );
};
