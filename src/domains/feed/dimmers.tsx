import { Container } from '../../components/layout/Container';
import { Box } from '../../components/skeleton/Box';
import { Stack } from '../../components/ui/Stack';

export const CardDimmer = () => (
  <Stack background="white" py="s4">
    <Container>
      <Stack row align="center" mb="s2">
        <Stack mr="s4">
          <Box width={44} height={44} rounded />
        </Stack>
        <Stack fill>
          <Box width="40%" height={10} />
          <Box width="20%" height={10} />
        </Stack>
      </Stack>
      <Box height={180} />
      <Box height={40} />
      <Stack row>
        <Box width={100} height={20} rounded />
        <Stack style={{ flexGrow: 1000 }} />
      </Stack>
      <Box height={60} />
      <Box height={20} />
    </Container>
  </Stack>
);

export const FeedListDimmer = () => (
  <>
    <CardDimmer />
    <CardDimmer />
  </>
);
