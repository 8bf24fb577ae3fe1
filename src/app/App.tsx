import { useEffect, useState } from 'react';
import { AppNavigator } from '../navigation/AppNavigator';
import type { InitialRoute } from '../navigation/RootNavigator';
import { splash } from '../platform/splash';
import { StoresProvider } from '../stores/useStores';
import { start } from './start';

/** Long enough for the first screen to be drawn beneath. */
const SPLASH_HIDE_MS = 500;

splash.keep();

export function App() {
  const [initialRoute, setInitialRoute] = useState<InitialRoute>();
  useEffect(() => {
    start().then((route) => {
      setInitialRoute(route);
      setTimeout(splash.hide, SPLASH_HIDE_MS);
    });
  }, []);
  return (
    <StoresProvider>
      <AppNavigator initialRoute={initialRoute} />
    </StoresProvider>
  );
}
