import { ScrollView } from 'react-native';
import { CustomButton } from '../../components/button/CustomButton';
import { ProgressiveImage } from '../../components/image/ProgressiveImage';
import { pictureAddress } from '../../components/image/pictureAddress';
import { LayoutWrapper } from '../../components/layout/LayoutWrapper';
import { StickyFooter } from '../../components/layout/StickyFooter';
import { Text } from '../../components/ui/Text';
import { useOpened } from '../../hooks/useOpened';
import { screenWidth } from '../../platform/screen';
import { goHome } from '../../services/goHome';

const side = screenWidth * 0.45;

export function KivoDriveNotAvailable() {
  useOpened('(KA) Opened Kivo Drive Not Available In Your Area');
  return (
    <LayoutWrapper title="Kivo Drive Not Available" withSafeView>
      <ScrollView
        tabIndex={0}
        style={{ flex: 1 }}
        contentContainerStyle={{ flexGrow: 1, alignItems: 'center', justifyContent: 'center', padding: 24 }}
        showsVerticalScrollIndicator={false}
      >
        <ProgressiveImage
          source={pictureAddress('kivo-app/images/kivoNotAvail.png')}
          style={{ width: side, height: side, borderRadius: 42 }}
        />
        <Text role="heading" preset="h3" align="center" mt="s8" mb="s3">
          Kivo drive not available in your area!
        </Text>
        <Text color="secondary" align="center">
          Based on your location, we can't currently offer Kivo Drive in your area. We are expanding quickly
          and we will notify you once this program is made available for you.
        </Text>
      </ScrollView>
      <StickyFooter noBorder>
        <CustomButton label="Return to home" onPress={goHome} />
      </StickyFooter>
    </LayoutWrapper>
  );
}
