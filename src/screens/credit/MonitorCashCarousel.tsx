import { monitorCashCarousel } from '../../components/carousel/slides/credit';
import { FeatureIntro } from '../../domains/user/FeatureIntro';
import { useBackKey } from '../../hooks/useBackKey';
import { goHome, openOverHome } from '../../services/goHome';
import { report } from '../../telemetry/events';

function reportContinue(isAtEnd: boolean) {
  const action = '(KA) Clicked Continue Monitor Credit Welcome Screens';
  if (!isAtEnd) report('clicked', action);
}

export function MonitorCashCarousel() {
  useBackKey(() => {
    goHome();
    return true;
  });
  return (
    <FeatureIntro
      name="creditMonitoring"
      data={monitorCashCarousel}
      creditMonitorScreen
      analyticsEventName="Monitor Credit Welcome"
      onBackPress={goHome}
      onPress={reportContinue}
      onDone={() => openOverHome('MonitorCredit')}
    />
  );
}
