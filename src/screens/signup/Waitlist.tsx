import { useEffect } from 'react';
import { ScrollView } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { CustomButton } from '../../components/button/CustomButton';
import { CustomImage } from '../../components/image/CustomImage';
import { pictureAddress } from '../../components/image/pictureAddress';
import { Header } from '../../components/layout/Header';
import { StickyFooter } from '../../components/layout/StickyFooter';
import { Stack } from '../../components/ui/Stack';
import { Text } from '../../components/ui/Text';
import { useParams } from '../../hooks/useParams';
import { screenWidth } from '../../platform/screen';
import { useServices } from '../../services/useServices';
import { clicked, opened } from '../../telemetry/events';

declare module '../../constants/routes' {
  interface ScreenParams {
    Waitlist: { waitListNumber: number | string };
  }
}

const VIOLET = '#7356BF';

export default function Waitlist() {
  const { nav } = useServices();
  const { top } = useSafeAreaInsets();
  const { waitListNumber } = useParams<'Waitlist'>();
  const digits = Number(waitListNumber) ? [...String(waitListNumber)] : [];

  useEffect(() => {
    if (digits.length) opened('(KA) Opened Waitlist Screen');
  }, [waitListNumber]);

  return (
    <Stack fill background="white">
      <ScrollView style={{ flex: 1 }}>
        <Stack background={VIOLET} pt={top} pb="s8">
          <Header title="Waitlist" backButtonColor="white" isIconBackground />
          <CustomImage
            source={{ uri: pictureAddress('kivo-app/images/waitlist.png') }}
            style={{ width: screenWidth, height: screenWidth * 0.7 }}
            contentFit="contain"
          />
          <Stack px="s4" gap="s2">
            <Text preset="h1" color="white" align="center" role="heading">
              You’re on the waitlist!
            </Text>
            <Text color="white" align="center">
              We’ll notify you once you get access to Brella
            </Text>
          </Stack>
        </Stack>
        <Stack row center gap="s2" pt="s8" pb="s4" aria-label={digits.join('')}>
          {digits.map((digit, index) => (
            <Stack key={`${index}-${digit}`} width={40} py="s2" center radius="br30" background="grey70">
              <Text preset="headingLarge">{digit}</Text>
            </Stack>
          ))}
        </Stack>
        <Text color="secondary" align="center">
          members are on the waitlist
        </Text>
      </ScrollView>
      <StickyFooter noBorder>
        <Text preset="small" color="secondary" align="center" mb="s4">
          We’ll let you in soon. Jump up the waitlist by inviting your friends to Kivo!
        </Text>
        <CustomButton
          label="Explore more"
          onPress={() => {
            clicked('(KA) Clicked on Explore more on Waitlist Screen');
            nav.push('App', { screen: 'ExploreNavigator' });
          }}
        />
      </StickyFooter>
    </Stack>
  );
}
