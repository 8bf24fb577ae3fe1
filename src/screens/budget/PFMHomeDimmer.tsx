import { Box } from '../../components/skeleton/Box';
import { Stack } from '../../components/ui/Stack';

const Block = ({ width, height }: { width?: number; height: number }) => (
  <Stack width={width} height={height + 8} row>
    <Box height={height} />
  </Stack>
);

export const PFMHomeDimmer = () => (
  <Stack px="s4" gap="s4">
    <Block width={160} height={50} />
    <Stack align="center" gap="s2">
      <Block width={60} height={30} />
      <Block width={120} height={30} />
      <Block width={80} height={30} />
    </Stack>
    <Stack row>
      <Box height={120} hasNext />
      <Box height={120} hasNext />
      <Box height={120} />
    </Stack>
    <Block height={115} />
  </Stack>
);
