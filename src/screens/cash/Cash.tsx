import { ScrollView } from 'react-native';
import { LayoutWrapper } from '../../components/layout/LayoutWrapper';
import { PageHeading } from '../../components/layout/PageHeading';
import { Dimmer } from '../../components/skeleton/dimmers';
import { Stack } from '../../components/ui/Stack';
import { Text } from '../../components/ui/Text';

/** A placeholder for a future feature. No stack contains this screen, so users can't open it. */
export default function Cash() {
  return (
    <LayoutWrapper title="Cash" withSafeView background="red60">
      <ScrollView tabIndex={0}>
        <PageHeading
          title="Cash"
          subTitle="Lorem ipsum dolor sit amet, consectetur adip"
          background="red60"
        />
        <Stack background="white" pt="s6">
          <Text align="center">Kivo Cash Coming soon</Text>
          <Dimmer />
        </Stack>
      </ScrollView>
    </LayoutWrapper>
  );
}
