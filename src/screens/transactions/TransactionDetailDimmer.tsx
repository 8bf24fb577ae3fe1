import { Container } from '../../components/layout/Container';
import { Box } from '../../components/skeleton/Box';
import { SettingItemDimmer } from '../../components/skeleton/dimmers';
import { Stack } from '../../components/ui/Stack';

const Line = ({ height, width }: { height: number; width: number }) => (
  <Stack width={width}>
    <Box height={height} width={width} />
  </Stack>
);

export const TransactionDetailDimmer = () => (
  <Container>
    <Stack align="center" mb="s8">
      <Stack size={96} mb="s4">
        <Box height={96} width={96} rounded />
      </Stack>
      <Line height={16} width={120} />
      <Line height={24} width={150} />
      <Line height={14} width={90} />
    </Stack>
    <SettingItemDimmer />
    <SettingItemDimmer />
  </Container>
);
