import { Container } from '../layout/Container';
import { Stack } from '../ui/Stack';
import { Box } from './Box';

export const SettingItemDimmer = () => (
  <Stack row align="center" mb="s2">
    <Stack mr="s4">
      <Box width={44} height={44} rounded />
    </Stack>
    <Stack fill>
      <Box width="40%" height={10} />
      <Box width="90%" height={24} />
    </Stack>
    <Stack>
      <Box width={24} height={24} />
    </Stack>
  </Stack>
);

export const FeatureListItemDimmer = () => (
  <Stack role="progressbar" aria-label="Loading">
    <SettingItemDimmer />
    <SettingItemDimmer />
    <SettingItemDimmer />
  </Stack>
);

export const BankAccountItemDimmer = () => (
  <Stack background="white" radius="br40" my="s2" p="s4" border="grey60">
    <Stack row align="center">
      <Stack mr="s4">
        <Box width={50} height={50} rounded />
      </Stack>
      <Stack fill>
        <Box height={12} />
        <Box height={24} />
      </Stack>
    </Stack>
  </Stack>
);

const Bars = () => (
  <Stack>
    <Stack row>
      <Stack fill>
        <Box height={14} />
      </Stack>
      <Stack width="60%" />
      <Stack fill>
        <Box height={14} />
      </Stack>
    </Stack>
    <Stack row>
      <Box height={180} hasNext />
      <Box height={180} hasNext />
      <Box height={180} />
    </Stack>
  </Stack>
);

/** For pages of pictures. */
export const Dimmer = () => (
  <Stack p="s4">
    <Bars />
    <Bars />
    <Bars />
  </Stack>
);

const Title = ({ width }: { width: number }) => (
  <Stack row>
    <Stack width={width}>
      <Box width={width} height={20} />
    </Stack>
  </Stack>
);

export const SettingsDimmer = () => (
  <Stack mt="s10">
    <Container>
      <Title width={60} />
      <SettingItemDimmer />
      <SettingItemDimmer />
      <Title width={150} />
      <SettingItemDimmer />
    </Container>
  </Stack>
);

export const GiftCardDetailDimmer = () => (
  <Stack mt="s6">
    <Container>
      <Box height={240} />
    </Container>
    <SettingsDimmer />
  </Stack>
);

export const GiftCardDimmer = () => (
  <>
    <Stack height={120} mb="s4" background="grey80" />
    <Container>
      <Box height={48} />
      {[0, 1, 2, 3].map((row) => (
        <Stack key={row} row>
          <Box height={72} hasNext />
          <Box height={72} hasNext />
          <Box height={72} />
        </Stack>
      ))}
    </Container>
  </>
);
