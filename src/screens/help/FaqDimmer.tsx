import { Box } from '../../components/skeleton/Box';
import { Stack } from '../../components/ui/Stack';

const Pair = () => (
  <>
    <Box width="100%" height={36} />
    <Box width="100%" height={80} />
  </>
);

export const FaqDimmer = () => (
  <Stack mt="s6">
    <Pair />
    <Stack mt="s4">
      <Pair />
    </Stack>
  </Stack>
);
