import { explainerCarousel } from '../../components/carousel/slides/feed';
import { ProcessFlow } from '../../constants/enums';
import { FeatureIntro } from '../../domains/user/FeatureIntro';
import { services } from '../../services/services';
import { clicked } from '../../telemetry/events';

interface LinkBankAccountCarouselProps {
  /** Shows a button to link a bank instead of the arrows. */
  shouldShowLinkBankOption?: boolean;
  onCarouselMarkedRead?: () => void;
}

function linkBank(slide: number) {
  clicked(`(KA) Clicked Linked Bank account on welcome screen ${slide} feed`);
  services.nav.push('PostAuth', { screen: 'LinkBankAccount', params: { flow: ProcessFlow.PFM_FEED } });
}

export const LinkBankAccountCarousel = ({
  shouldShowLinkBankOption = true,
  onCarouselMarkedRead,
}: LinkBankAccountCarouselProps) => (
  <FeatureIntro
    name="feed"
    data={explainerCarousel}
    analyticsEventName="Feed Welcome"
    linkBankCarousel
    hideBackAndShowIcons
    imageScaleFactor={1}
    button={shouldShowLinkBankOption ? { label: 'Link Bank to get Started', onPress: linkBank } : undefined}
    onDone={() => onCarouselMarkedRead?.()}
  />
);
