import { budgetCarouselList } from '../../components/carousel/slides/budget';
import { FeatureIntro } from '../../domains/user/FeatureIntro';
import { report } from '../../telemetry/events';
import { linkBank } from './linkBank';

const reportStart = () => report('clicked', '(KA) Budget OnBoarding Intiated', undefined, { iterable: true });

/** `PFMCarousel` with its slides in another order. It always ends with linking a bank. */
const BudgetCarousel = () => (
  <FeatureIntro
    name="budgetCarousel"
    data={budgetCarouselList}
    imageScaleFactor={0.65}
    analyticsEventName="Budget Welcome"
    onPress={reportStart}
    onDone={() => linkBank()}
  />
);
export default BudgetCarousel;
