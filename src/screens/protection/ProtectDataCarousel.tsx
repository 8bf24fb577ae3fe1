import { protectDataCarousel } from '../../components/carousel/slides/credit';
import { isEntitled, NO_PLAN } from '../../domains/plans/isEntitled';
import { FeatureIntro } from '../../domains/user/FeatureIntro';
import { services } from '../../services/services';

/** Over the tabs as they stand: new ones would be drawn while the set-up plays. */
function begin(isAtEnd: boolean) {
  const { nav } = services;
  nav.backToTabs();
  if (isEntitled()) nav.push('PostAuth', { screen: 'SettingItUp' });
  else nav.push('Loose', { screen: 'Feedbacks', params: { screen: 'Error', errorMessage: NO_PLAN } });
  // Whoever only swiped through the slides may see them again, until they have seen the home.
  return isAtEnd && 'unnoted';
}

/** What having one's data watched is good for, before its first use. */
export function ProtectDataCarousel() {
  return (
    <FeatureIntro
      name="idp"
      data={protectDataCarousel}
      idpScreen
      background="white"
      imageScaleFactor={1}
      analyticsEventName="IDP Welcome"
      settleMs={1000}
      onDone={begin}
    />
  );
}
