import { explainerCarousel } from '../../components/carousel/slides/feed';
import { taxDataCarousel } from '../../components/carousel/slides/taxDataCarousel';
import { Specimen } from '../../components/gallery/Specimen';
import { screenHeight } from '../../platform/screen';
import { FeatureIntro } from './FeatureIntro';

const height = Math.min(screenHeight, 932);
const stay = () => undefined;

export default function IntroGallery() {
  return (
    <>
      <Specimen name="FeatureIntro" wide height={height}>
        <FeatureIntro name="tax" data={taxDataCarousel} onDone={stay} />
      </Specimen>
      <Specimen name="FeatureIntro, with a button of its own" wide height={height}>
        <FeatureIntro
          name="feed"
          data={explainerCarousel}
          linkBankCarousel
          hideBackAndShowIcons
          onDone={stay}
          button={{ label: 'Link Bank to get Started', onPress: stay }}
        />
      </Specimen>
    </>
  );
}
