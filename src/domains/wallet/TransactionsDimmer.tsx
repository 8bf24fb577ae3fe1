import { FeatureListItemDimmer } from '../../components/skeleton/dimmers';
import { Stack } from '../../components/ui/Stack';

/** Transactions or bills that are still to come. */
export const TransactionsDimmer = () => (
  <Stack mt="s4">
    <FeatureListItemDimmer />
  </Stack>
);
