import { LottieAnimation } from '../animation/LottieAnimation';
import { Specimen } from '../gallery/Specimen';
import { NoInternetLogoSVG } from '../sheet/NoInternetLogoSVG';
import { Stack } from '../ui/Stack';
import { Text } from '../ui/Text';
import { CustomImage } from './CustomImage';
import { PictureTile } from './PictureTile';
import { ProgressiveImage } from './ProgressiveImage';
import { pictureAddress } from './pictureAddress';
import { RenderIcon } from './RenderIcon';

const scene = pictureAddress('v1678694207/kivo-app/images/onboarding-2.png');
const missing = 'icons/not-there';
const tile = { width: 114, height: 72, borderRadius: 8, justifyContent: 'center' } as const;

export default function ImageGallery() {
  return (
    <>
      <Specimen name="RenderIcon, sizes and a tint">
        <Stack row align="center" gap="s4">
          <RenderIcon url="icons/right-arrow" size={12} />
          <RenderIcon url="icons/right-arrow" size={24} />
          <RenderIcon url="icons/right-arrow" size={48} />
          <RenderIcon url="icons/right-arrow" size={24} tintColor="kivoPink" />
        </Stack>
      </Specimen>
      <Specimen name="RenderIcon, a logo in its ring, and a fallback">
        <Stack row align="center" gap="s4">
          <RenderIcon url="icons/merchants/default" size={48} label="Merchant" />
          <RenderIcon url={missing} size={48} fallbackImageUrl="icons/right-arrow" />
        </Stack>
      </Specimen>
      <Specimen name="CustomImage">
        <CustomImage source={scene} alt="Cash for emergencies" style={{ width: 160, height: 160 }} />
      </Specimen>
      <Specimen name="ProgressiveImage, here and never here">
        <Stack row gap="s4">
          <ProgressiveImage source={scene} style={{ width: 120, height: 120, borderRadius: 16 }} />
          <ProgressiveImage
            source={pictureAddress('not-there.png')}
            style={{ width: 120, height: 120, borderRadius: 16 }}
          />
        </Stack>
      </Specimen>
      <Specimen name="PictureTile, here and never here">
        <Stack row gap="s4">
          {[scene, pictureAddress('not-there.png')].map((source) => (
            <PictureTile
              key={source}
              source={source}
              label="Cash for emergencies"
              style={tile}
              onPress={() => {}}
            >
              <Text preset="xsmall" align="center">
                Cash for emergencies
              </Text>
            </PictureTile>
          ))}
        </Stack>
      </Specimen>
      <Specimen name="NoInternetLogoSVG">
        <NoInternetLogoSVG />
      </Specimen>
      <Specimen name="LottieAnimation">
        <Stack row gap="s4">
          <LottieAnimation name="loading" width={120} height={120} />
          <LottieAnimation name="success" width={120} height={120} />
        </Stack>
      </Specimen>
    </>
  );
}
