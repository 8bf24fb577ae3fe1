import { Box } from '../skeleton/Box';
import { Stack } from '../ui/Stack';

/** Replaces the action label of a row while it loads. */
export const FeaturedListItemAction = () => (
  <Stack width={50}>
    <Box width={50} height={16} marginBottom={0} />
  </Stack>
);
