import { useDisableBack } from '../../hooks/useDisableBack';
import { splash } from '../../platform/splash';
import { SplashCover } from './Splash';

/**
 * Covers the app during its start and replaces Android's splash screen, which keeps the app from drawing. If a start
 * takes longer than 5 seconds and the user presses a key, Android would report that the app isn't responding.
 */
export function StartCover() {
  // The back key can close the app without stopping its start. The next start would then run at the same time.
  useDisableBack();
  return <SplashCover onLayout={splash.hide} />;
}
