import { budgetCarouselList } from '../../components/carousel/slides/budget';
import { FeatureIntro } from '../../domains/user/FeatureIntro';
import { report } from '../../telemetry/events';
import { linkBank } from './linkBank';

const tell = () => report('clicked', '(KA) Budget OnBoarding Intiated', undefined, { iterable: true });

/** The same intro in another order; it ends with a bank to link. */
const BudgetCarousel = () => (
  <FeatureIntro
    name="budgetCarousel"
    data={budgetCarouselList}
    imageScaleFactor={0.65}
    analyticsEventName="Budget Welcome"
    onPress={tell}
    onDone={() => linkBank()}
  />
);
export default BudgetCarousel;
