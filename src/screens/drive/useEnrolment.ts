import { useRef, useState } from 'react';
import { showToast } from '../../components/toast/showToast';
import { useGraphQLFetch } from '../../hooks/useGraphQLFetch';
import { useLater } from '../../hooks/useLater';
import { useServices } from '../../services/useServices';
import { clicked } from '../../telemetry/events';
import { enrol } from './enrol';

/** For the two screens on which a user can join the driving programme. */
export function useEnrolment(flowName: string) {
  const { nav } = useServices();
  const fetch = useGraphQLFetch();
  const { later } = useLater();
  const [isBusy, setIsBusy] = useState(false);
  const isRunning = useRef(false);

  async function join() {
    const outcome = await enrol(fetch);
    if (outcome.kind === 'driving') {
      later(() => nav.push('PostAuth', { screen: 'KivoDrive', params: { flowName } }));
    } else if (outcome.kind === 'notAvailable') {
      clicked('(KA) Opened Kivo Drive Not Available In Your Area');
      later(() => nav.push('PostAuth', { screen: 'KivoDriveNotAvailable' }));
    } else if (outcome.kind === 'noDriver') {
      showToast({ type: 'info', message: 'Kivo Drive is not supported in your region' });
    } else if (outcome.kind === 'failed') showToast({ type: 'error', message: outcome.message });
  }

  /** Runs the action of the screen's button. Further taps are ignored until it has ended. */
  async function once(action: () => Promise<unknown> | undefined) {
    if (isRunning.current) return;
    isRunning.current = true;
    setIsBusy(true);
    await action();
    isRunning.current = false;
    setIsBusy(false);
  }

  return { fetch, isBusy, once, join };
}
