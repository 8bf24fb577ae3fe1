import { FeatureListItemDimmer } from '../../components/skeleton/dimmers';
import { LoadFailed } from '../../components/status/LoadFailed';
import { Stack } from '../../components/ui/Stack';
import type { CreditSummary } from '../../operations/creditResponses';
import { useCreditSummary } from './useCreditSummary';

/**
 * For a screen about one part of the credit summary. Returns that part, or a `fallback` to render as long as it is
 * missing.
 */
export function useCreditPart<K extends keyof CreditSummary>(name: K) {
  const { summary, isLoading, hasFailed, reload } = useCreditSummary();
  const part = summary?.[name];
  if (part) return { part, summary };
  const fallback = isLoading ? (
    <Stack px="s4" aria-busy>
      <FeatureListItemDimmer />
    </Stack>
  ) : (
    <LoadFailed
      message={
        hasFailed
          ? 'Your credit report didn’t load.'
          : 'The credit bureau doesn’t have enough about you yet. Please try again later.'
      }
      onRetry={reload}
    />
  );
  return { fallback, summary };
}
