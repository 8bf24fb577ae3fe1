import { useEffect } from 'react';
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
export default function ProtectDataCarousel() {
  // The set-up likely follows: its file comes while the slides are read.
  useEffect(() => void import('./SettingItUp').catch(() => undefined), []);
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
