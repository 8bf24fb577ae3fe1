import { Container } from '../../components/layout/Container';
import { Box } from '../../components/skeleton/Box';
import { SettingItemDimmer } from '../../components/skeleton/dimmers';
import { Stack } from '../../components/ui/Stack';

export const CardDimmer = () => (
  <Stack background="white" py="s4">
    <Container>
      <SettingItemDimmer />
      <Stack height={80}>
        <Box height={80} />
      </Stack>
    </Container>
  </Stack>
);

export const FeedListDimmer = () => (
  <>
    <CardDimmer />
    <CardDimmer />
  </>
);
