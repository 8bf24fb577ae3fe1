import type { ComponentType } from 'react';
import { useRouteName } from '../../hooks/useRouteName';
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

const pages: Record<string, ComponentType> = {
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
  /** The same page under another name. */
  WhyFileTax: TaxResources,
};

/**
 * The page of the taxes that its route names. All of them come in one file: what they share loads with them, not
 * before the first screen.
 */
export default function TaxPage() {
  const Page = pages[useRouteName()] ?? TaxLanding;
  return <Page />;
}
