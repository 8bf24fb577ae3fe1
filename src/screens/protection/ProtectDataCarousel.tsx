import { protectDataCarousel } from '../../components/carousel/slides/credit';
import { isEntitled, NO_PLAN } from '../../domains/plans/isEntitled';
import { FeatureIntro } from '../../domains/user/FeatureIntro';
import { services } from '../../services/services';

/** Goes back to the existing tabs. New ones would render during the animation of the set-up. */
function begin(isAtEnd: boolean) {
  const { nav } = services;
  nav.backToTabs();
  if (isEntitled()) nav.push('PostAuth', { screen: 'SettingItUp' });
  else nav.push('Loose', { screen: 'Feedbacks', params: { screen: 'Error', errorMessage: NO_PLAN } });
  // Users who have only swiped through the slides see them again, until they have opened Protect's home screen.
  return isAtEnd && 'unnoted';
}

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
