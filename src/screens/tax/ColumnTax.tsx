import { LayoutWrapper } from '../../components/layout/LayoutWrapper';
import { LoadFailed } from '../../components/status/LoadFailed';
import { Stack } from '../../components/ui/Stack';
import { WebPage } from '../../components/web/WebPage';
import { useTax } from '../../domains/tax/useTax';
import { useReported } from '../../hooks/useOpened';
import { useServices } from '../../services/useServices';
import { useFiling } from './useFiling';

/** The partner's page where users file their tax returns. */
export function ColumnTax() {
  const { nav } = useServices();
  const { taxCompleteData, isLoading, reload } = useTax(true);
  const filing = useFiling(taxCompleteData);
  const address = taxCompleteData.taxInfo?.user_url;
  useReported('opened', '(KA) Opened Column Tax SDK', undefined, { iterable: true });
  return (
    <LayoutWrapper
      title="Tax"
      withSafeView
      onBackPress={() => nav.push('PostAuth', { screen: 'TaxLanding' })}
    >
      <Stack fill>
        {address || isLoading ? (
          <WebPage url={address} label="Tax filing" {...filing} />
        ) : (
          <LoadFailed message="Your tax return didn’t open." onRetry={reload} />
        )}
      </Stack>
    </LayoutWrapper>
  );
}
