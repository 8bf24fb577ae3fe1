import { zenDriveCarousel } from '../../components/carousel/slides/zenDriveCarousel';
import { FeatureIntro } from '../../domains/user/FeatureIntro';
import { useServices } from '../../services/useServices';
import { useFlowName } from './flowName';

export function ZendriveCarousel() {
  const { nav } = useServices();
  const flowName = useFlowName();
  return (
    <FeatureIntro
      name="zendrive"
      data={zenDriveCarousel}
      imageScaleFactor={1}
      analyticsEventName="Kivo Drive Explainer"
      onDone={() => nav.push('PostAuth', { screen: 'KivoDriveStart', params: { flowName } })}
    />
  );
}
