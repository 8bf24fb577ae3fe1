import { cheatSheetCarousel } from '../../components/carousel/slides/cashAdvance';
import { FeatureIntro } from '../../domains/user/FeatureIntro';
import { goHome } from '../../services/goHome';
import { services } from '../../services/services';

function openCheatSheet() {
  goHome();
  services.nav.push('PostAuth', { screen: 'CheatSheet' });
}

/** What the cheat sheet is for, before its first use. */
const CheatSheetCarousel = () => (
  <FeatureIntro
    name="cheatSheet"
    data={cheatSheetCarousel}
    analyticsEventName="cheat sheet explainer"
    onDone={openCheatSheet}
  />
);
export default CheatSheetCarousel;
