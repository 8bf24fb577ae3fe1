import { Container } from '../../components/layout/Container';
import { Box } from '../../components/skeleton/Box';
import { FeatureListItemDimmer } from '../../components/skeleton/dimmers';
import { Stack } from '../../components/ui/Stack';
import { spacing } from '../../constants/tokens';
import { screenWidth } from '../../platform/screen';

const wide = screenWidth - spacing.s8;

export const IDPSettingUpDimmer = () => (
  <Stack align="center" py="s4" background="grey80">
    <Stack height={180} width={wide} mb="s4">
      <Box height={180} width={wide} />
    </Stack>
    <Stack height={40} width={wide}>
      <Box height={40} width={wide} />
    </Stack>
  </Stack>
);

export const SecureAdditionalDataDimmer = () => (
  <Container>
    <Stack mt="s4" mb="s6" style={{ maxWidth: 300 }}>
      <Box height={30} />
      <Stack style={{ maxWidth: 200 }}>
        <Box height={20} />
      </Stack>
    </Stack>
    <FeatureListItemDimmer />
  </Container>
);

/** The placeholder for the rows of one group. */
export const IDProtectFieldGroup = () => (
  <>
    <Box height={48} />
    <Box height={48} />
  </>
);

const bars = ['first', 'second', 'third', 'fourth'];

export const IDProtectDetailDimmer = () => (
  <Container>
    <Box height={36} />
    <Box height={200} />
    <Stack pl="s4" mt="s4">
      <Stack width="70%">
        <Box height={30} />
      </Stack>
      {bars.map((bar) => (
        <Box key={bar} height={20} />
      ))}
    </Stack>
  </Container>
);
