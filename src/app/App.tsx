import { useEffect, useState } from 'react';
import { AppNavigator } from '../navigation/AppNavigator';
import { splash } from '../platform/splash';
import { tracking } from '../platform/tracking';
import { StoresProvider } from '../stores/useStores';
import { PushEvent } from '../telemetry/PushEvent';
import { type Started, start } from './start';

/** Long enough for the first screen to be drawn beneath. */
const SPLASH_HIDE_MS = 500;

splash.keep();

async function reportTrackingStatus() {
  const action = `(KA) Tracking Status ${await tracking.status()}` as const;
  PushEvent({ category: 'submitted', action, label: action });
}

export function App() {
  const [started, setStarted] = useState<Started>();
  useEffect(() => {
    reportTrackingStatus().catch(() => undefined);
    start().then((outcome) => {
      setStarted(outcome);
      setTimeout(splash.hide, SPLASH_HIDE_MS);
    });
  }, []);
  return (
    <StoresProvider>
      <AppNavigator initialRoute={started?.initialRoute} />
    </StoresProvider>
  );
}
