import { createNativeStackNavigator } from '@react-navigation/native-stack';
import { observer } from 'mobx-react-lite';
import { type ComponentType, useEffect, useState } from 'react';
import { lockScreens, modals, type ScreenName } from '../constants/routes';
import type { Obstacle } from '../domains/auth/accountAccess';
import { prepareFunds } from '../domains/wallet/loadFunds';
import { lazyComponent } from '../hooks/lazyComponent';
import Splash, { SplashCover } from '../screens/splash/Splash';
import { useServices } from '../services/useServices';
import type { Session } from '../stores/session';
import { useStores } from '../stores/useStores';
import { PageFrame } from './PageFrame';
import { screenOf } from './screens';
import { stackNavigators } from './stacks';
import { useStartCheck } from './updates/useStartCheck';

/** The first screen and its stack. If empty, `RootNavigator` chooses them. */
export type InitialRoute = Partial<Obstacle>;

type RootKind = 'splash' | 'update' | 'lock' | 'signedIn' | 'signedOut';

const SPLASH_MS = 2500;
/** The landing screen starts to render this long before the splash ends, because slow phones need a while for it. */
const HEAD_START_MS = 900;

const Root = createNativeStackNavigator();
const TabNavigator = lazyComponent(() => import('./TabNavigator'));

export function chooseRoot(session: Session, isSplashOver: boolean, isBelowMinimum: boolean): RootKind {
  if (!session.isAuthenticated && !isSplashOver) return 'splash';
  const isMandatory = session.OTAUpdatePayload?.isMandatory && !session.didUserIgnoreOtaUpdate;
  if (isMandatory || isBelowMinimum) return 'update';
  if (session.isBlockedForBiometricRegistration) return 'lock';
  return session.isAuthenticated ? 'signedIn' : 'signedOut';
}

/** Shows the splash for `SPLASH_MS`, but never again after a sign-in. */
function useSplashTimer(isAuthenticated: boolean) {
  const [phase, setPhase] = useState<'alone' | 'covering' | 'over'>(isAuthenticated ? 'over' : 'alone');
  if (isAuthenticated && phase !== 'over') setPhase('over');
  useEffect(() => {
    const go = (next: 'covering' | 'over', ms: number) =>
      setTimeout(() => setPhase((now) => (now === 'over' ? now : next)), ms);
    const timers = [go('covering', SPLASH_MS - HEAD_START_MS), go('over', SPLASH_MS)];
    return () => timers.forEach(clearTimeout);
  }, []);
  return phase;
}

/** Decides which screens exist. Screens never switch stacks themselves: they change the session. */
export const RootNavigator = observer(function RootNavigator({
  initialRoute,
}: {
  initialRoute: InitialRoute;
}) {
  const { session } = useStores();
  const { nav } = useServices();
  const splash = useSplashTimer(session.isAuthenticated);
  const isBelowMinimum = useStartCheck();
  useEffect(() => {
    // Loads the screens that probably come next while the splash or the PIN screen is shown.
    const next = session.isAuthenticated ? [TabNavigator, screenOf('Home')] : [screenOf('Auth')];
    for (const page of next) page.load();
    if (session.isAuthenticated) prepareFunds();
  }, []);

  // The screen that start-up chose is the only one in the history: with another one below it, the back key would skip
  // the PIN. It applies until the user signs out, and the PIN as long as the session requires it.
  const { screen, params } = initialRoute;
  const [launched] = useState(nav.generation);
  const isInitialRouteValid = screen === 'EnterPIN' ? session.kivoPINRequired : nav.generation === launched;
  const first = isInitialRouteValid ? initialRoute.name : undefined;
  // A sign-out changes the keys of the groups, which closes all screens that the last user had open.
  const group = (key: string, screens: Record<string, ComponentType>) => (
    <Root.Group key={key} navigationKey={`${key}-${nav.generation}`}>
      {Object.entries(screens).map(([name, component]) => (
        <Root.Screen
          key={name}
          name={name}
          component={component}
          initialParams={name === first ? { screen, params } : undefined}
        />
      ))}
    </Root.Group>
  );
  // Modals are ordinary screens that slide up: native modals of iOS would cover the app's toasts and sheets.
  const modalGroup = (names: readonly ScreenName[]) => (
    <Root.Group key="modals" screenOptions={{ animation: 'slide_from_bottom' }}>
      {names.map((name) => (
        <Root.Screen key={name} name={name} component={screenOf(name)} />
      ))}
    </Root.Group>
  );

  const { Loose, PreAuth, PostAuth } = stackNavigators;
  const loose = () => group('LooseGroup', { Loose });
  // A navigator opens on the first screen that it lists.
  const withLoose = (others: React.ReactNode) => (first === 'Loose' ? [loose(), others] : [others, loose()]);

  const roots: Record<RootKind, () => React.ReactNode> = {
    splash: () => [<Root.Screen key="Splash" name="Splash" component={Splash} />, modalGroup(modals.splash)],
    update: () => <Root.Screen name="OTAUpdate" component={screenOf('OtaUpdatePopup')} />,
    lock: () => lockScreens.map((name) => <Root.Screen key={name} name={name} component={screenOf(name)} />),
    signedIn: () => [
      ...withLoose(group('AppGroup', { App: TabNavigator, PostAuth })),
      modalGroup(modals.signedIn),
    ],
    signedOut: () => withLoose(group('PreAuthGroup', { PreAuth })),
  };

  return (
    <>
      <Root.Navigator
        screenOptions={{ headerShown: false, gestureEnabled: false }}
        // The stacks wrap each of their screens in a `PageFrame`.
        screenLayout={({ route, children }) =>
          route.name in stackNavigators ? children : <PageFrame>{children}</PageFrame>
        }
      >
        {roots[chooseRoot(session, splash !== 'alone', isBelowMinimum)]()}
      </Root.Navigator>
      {splash === 'covering' && <SplashCover />}
    </>
  );
});
