import { pageOfRoute } from '../../hooks/pageOfRoute';
import { ColumnTax } from './ColumnTax';
import { TaxCompare, TaxDocuments, TaxResources, TaxSuccessStories } from './explainers';
import { TaxAddress, TaxCarousel, TaxGetStarted, TaxHooray } from './intro';
import { SpreadTheLove } from './SpreadTheLove';
import { StripeCheckout } from './StripeCheckout';
import { TaxCongratulations } from './TaxCongratulations';
import { TaxConsent } from './TaxConsent';
import { TaxLanding } from './TaxLanding';
import { TaxReturn } from './TaxReturn';
import { TaxSupportTip } from './TaxSupportTip';

export default pageOfRoute({
  ColumnTax,
  SpreadTheLove,
  StripeCheckout,
  TaxAddress,
  TaxCarousel,
  TaxCompare,
  TaxCongratulations,
  TaxConsent,
  TaxDocuments,
  TaxGetStarted,
  TaxHooray,
  TaxLanding,
  TaxResources,
  TaxReturn,
  TaxSuccessStories,
  TaxSupportTip,
  WhyFileTax: TaxResources,
});
