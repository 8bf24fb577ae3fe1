import { ScrollView } from 'react-native';
import { CustomImage } from '../../components/image/CustomImage';
import { pictureAddress } from '../../components/image/pictureAddress';
import { PageHeading } from '../../components/layout/PageHeading';
import { Stack } from '../../components/ui/Stack';
import { Text } from '../../components/ui/Text';
import { screenHeight } from '../../platform/screen';

/** For drivers who haven't driven far enough to have a score. */
export const OneMile = () => (
  <ScrollView
    tabIndex={0}
    style={{ flex: 1, backgroundColor: '#F4D7E3' }}
    showsVerticalScrollIndicator={false}
  >
    <Stack height={screenHeight * 0.9}>
      <Stack pin="all">
        <CustomImage
          source={pictureAddress('kivo-app/banners/oneMileBackgroundImgae.png')}
          contentFit="fill"
          style={{ width: '100%', height: '100%' }}
        />
      </Stack>
      <PageHeading title="Kivo Drive" />
      <Text role="heading" preset="h2" align="center" mx="s6" mt={screenHeight * 0.06}>
        Drive at least 1 mile to get your driving score
      </Text>
    </Stack>
  </ScrollView>
);
