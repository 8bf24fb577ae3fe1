import { ScrollView } from 'react-native';
import { CustomButton } from '../../components/button/CustomButton';
import { CustomImage } from '../../components/image/CustomImage';
import { pictureAddress } from '../../components/image/pictureAddress';
import { Container } from '../../components/layout/Container';
import { LayoutWrapper } from '../../components/layout/LayoutWrapper';
import { StickyFooter } from '../../components/layout/StickyFooter';
import { Stack } from '../../components/ui/Stack';
import { Text } from '../../components/ui/Text';
import { config } from '../../config/config';
import { openInAppBrowser } from '../../platform/browser';
import { screenHeight } from '../../platform/screen';

const HEADER = 46;

/** Opens instead of a withdrawal while the user's account is under review. */
export default function AccountReviewBlocker() {
  return (
    <LayoutWrapper title="Account Review" withSafeView>
      <ScrollView tabIndex={0} style={{ flex: 1 }} showsVerticalScrollIndicator={false}>
        <Container>
          <Stack align="center" style={{ paddingTop: screenHeight * 0.15 - HEADER }}>
            <CustomImage
              source={pictureAddress('kivo-app/images/accountBlocker.png')}
              style={{ width: 200, height: 200 }}
            />
            <Text preset="h2" role="heading" align="center" mt="s6">
              Your account is under review
            </Text>
            <Text color="secondary" align="center" mt="s3">
              Your account requires review before you can withdraw or send money. Please provide us with
              additional information to proceed.
            </Text>
          </Stack>
        </Container>
      </ScrollView>
      <StickyFooter noBorder>
        <CustomButton
          label="Provide additional details"
          onPress={() => openInAppBrowser(config.reviewArticle)}
        />
      </StickyFooter>
    </LayoutWrapper>
  );
}
