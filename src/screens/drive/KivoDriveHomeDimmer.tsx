import { Container } from '../../components/layout/Container';
import { Box } from '../../components/skeleton/Box';
import { Stack } from '../../components/ui/Stack';

/** The placeholder of the drive home while it loads. */
export const KivoDriveHomeDimmer = () => (
  <Stack mt="s1" aria-busy>
    <Container>
      <Box height={36} />
      <Box height={200} />
      <Stack px="s2">
        <Box height={60} width="100%" />
        <Box height={150} />
        <Box height={150} />
      </Stack>
    </Container>
  </Stack>
);
