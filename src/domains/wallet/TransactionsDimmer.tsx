import { FeatureListItemDimmer } from '../../components/skeleton/dimmers';
import { Stack } from '../../components/ui/Stack';

export const TransactionsDimmer = () => (
  <Stack mt="s4">
    <FeatureListItemDimmer />
  </Stack>
);
