import { Container } from '../../components/layout/Container';
import { Box } from '../../components/skeleton/Box';
import { SettingItemDimmer } from '../../components/skeleton/dimmers';
import { Stack } from '../../components/ui/Stack';

const Bar = ({ width, height }: { width: number; height: number }) => (
  <Stack width={width} height={height} mb="s4">
    <Box width={width} height={height} />
  </Stack>
);

export const AccountDimmer = () => (
  <>
    <Stack align="center" pt="s4" pb="s4">
      <Stack size={140} mb="s4">
        <Box width={140} height={140} rounded />
      </Stack>
      <Bar width={200} height={20} />
      <Bar width={100} height={10} />
    </Stack>
    <Container>
      <Bar width={60} height={20} />
      <SettingItemDimmer />
      <SettingItemDimmer />
      <Bar width={150} height={20} />
      <SettingItemDimmer />
    </Container>
  </>
);
