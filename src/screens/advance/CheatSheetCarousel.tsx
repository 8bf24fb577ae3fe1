import { cheatSheetCarousel } from '../../components/carousel/slides/cashAdvance';
import { FeatureIntro } from '../../domains/user/FeatureIntro';
import { openOverHome } from '../../services/goHome';

/** Introduces the cheat sheet before its first use. */
const CheatSheetCarousel = () => (
  <FeatureIntro
    name="cheatSheet"
    data={cheatSheetCarousel}
    analyticsEventName="cheat sheet explainer"
    onDone={() => openOverHome('CheatSheet')}
  />
);
export default CheatSheetCarousel;
