import { Box } from '../../components/skeleton/Box';
import { Stack } from '../../components/ui/Stack';

export const KivoTagDimmer = () => (
  <Stack gap="s2" role="status" aria-label="Loading suggestions">
    {[0, 1, 2].map((row) => (
      <Stack key={row} row>
        <Box height={40} rounded hasNext />
        <Box height={40} rounded hasNext />
        <Box height={40} rounded />
      </Stack>
    ))}
  </Stack>
);
