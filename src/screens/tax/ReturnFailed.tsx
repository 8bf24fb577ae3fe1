import { LoadFailed } from '../../components/status/LoadFailed';
import type { useTax } from '../../domains/tax/useTax';

/** Says that the return, or what is new of it, didn't load. */
export const ReturnFailed = ({ hasFailed, taxCompleteData, reload }: ReturnType<typeof useTax>) => {
  if (!hasFailed) return null;
  const isOld = !!taxCompleteData.taxReturn;
  return (
    <LoadFailed
      compact={isOld}
      message={isOld ? 'This may be out of date.' : 'Your tax return didn’t load.'}
      onRetry={reload}
    />
  );
};
