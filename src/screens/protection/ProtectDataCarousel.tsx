import { protectDataCarousel } from '../../components/carousel/slides/credit';
import { isEntitled, NO_PLAN } from '../../domains/plans/isEntitled';
import { FeatureIntro } from '../../domains/user/FeatureIntro';
import { goHome } from '../../services/goHome';
import { services } from '../../services/services';

function begin() {
  const { nav } = services;
  goHome();
  if (isEntitled()) nav.push('PostAuth', { screen: 'SettingItUp' });
  else nav.push('Loose', { screen: 'Feedbacks', params: { screen: 'Error', errorMessage: NO_PLAN } });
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
