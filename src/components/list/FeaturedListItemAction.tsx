import { Box } from '../skeleton/Box';
import { Stack } from '../ui/Stack';

/** Stands in for a row's action label while it loads. */
export const FeaturedListItemAction = () => (
  <Stack width={50}>
    <Box width={50} height={16} marginBottom={0} />
  </Stack>
);
